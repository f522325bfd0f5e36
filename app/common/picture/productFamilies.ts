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

export const productDrawings = {
  strip: Strip,
  matrix: Matrix,
  artNet: Node,
  carLights: Car,
  lightBar: Bars,
  wallLight: WallLight,
  remote: Remote,
  lamp: Lamp,
  controller: Controller,
} satisfies Record<string, ComponentType<{ glow: Glow }>>;

export type ProductFamily = keyof typeof productDrawings;

/** Numbers of the maker's product pictures that show something else than a strip controller. */
const familyOfPicture: Readonly<Record<number, ProductFamily>> = {
  24: 'lightBar',
  25: 'wallLight',
  26: 'lightBar',
  150: 'lightBar',
  157: 'artNet',
  158: 'matrix',
  257: 'carLights',
  258: 'carLights',
  44033: 'carLights',
  44034: 'remote',
  65537: 'carLights',
};

/** The family that a model's picture address stands for: ".../models/158.png" is a matrix. */
export function familyOfImage(imageUrl: string): ProductFamily {
  const number = /(\d+)\.\w+$/.exec(imageUrl)?.[1];
  return number === undefined ? 'controller' : (familyOfPicture[Number(number)] ?? 'strip');
}
