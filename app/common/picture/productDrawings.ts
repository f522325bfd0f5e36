/*
 * Maps names to components that draw a product from nothing but a `glow`, and derives the type of
 * the valid names from that map.
 */
import type { ComponentType } from 'react';
import { Bars } from './product/Bars';
import { Car } from './product/Car';
import { Controller } from './product/Controller';
import type { Glow } from './product/glow';
import { Lamp } from './product/Lamp';
import { Matrix } from './product/Matrix';
import { Node } from './product/Node';
import { Remote } from './product/Remote';
import { Strip } from './product/Strip';
import { WallLight } from './product/WallLight';

/**
 * `satisfies` checks each component's props and still keeps the literal keys, which
 * `ProductDrawing` needs.
 */
export const productDrawings = {
  strip: Strip,
  matrix: Matrix,
  node: Node,
  car: Car,
  lightBar: Bars,
  wallLight: WallLight,
  remote: Remote,
  lamp: Lamp,
  controller: Controller,
} satisfies Record<string, ComponentType<{ glow: Glow }>>;

export type ProductDrawing = keyof typeof productDrawings;
