/*
 * Turns a choice of kinds for three outputs into one of the known light driver types. The table of
 * drivers decides what is possible: whatever is chosen so far is compared with the beginning of
 * each entry's outputs. A change to one output refills those after it and then settles on a type,
 * while picking a variant changes the type alone.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { LightDriverType } from '../../../device/enumerations';
import {
  defaultLightDriver,
  findLightDriverTypeParam,
  type LightDriverTypeParam,
  lightDrivers,
} from '../../../device/records/LightDriverTypeParam';

type Outputs = readonly LightDriverType[];

const outputsOf = ({ color, cw, ww }: LightDriverTypeParam): Outputs => [color, cw, ww];

/**
 * The choice of how a controller drives its three outputs, one after the other: each offers only
 * what can be had together with those before it.
 */
export class LightTypeModel {
  readonly #stored: LightDriverTypeParam;
  chosen: Outputs;
  lightType: LightDriverTypeParam;

  constructor(lightDriverType: number) {
    this.#stored = findLightDriverTypeParam(lightDriverType, defaultLightDriver);
    this.chosen = outputsOf(this.#stored);
    this.lightType = this.#stored;
    // Kept by reference, since types are compared by identity with the entries of the table. A
    // deep observable would be a copy that matches none of them.
    makeAutoObservable(this, { lightType: observableRef });
  }

  get choices(): LightDriverType[][] {
    // The first output has nothing before it, and an empty beginning fits every type.
    return this.chosen.map((_, output) => choicesAfter(this.chosen.slice(0, output)));
  }

  /** Types that differ only in how many channels a pixel has. */
  get variants(): LightDriverTypeParam[] {
    return lightDrivers.filter((entry) => startsWith(outputsOf(entry), this.chosen));
  }

  choose(output: number, kind: LightDriverType): void {
    const chosen = [...this.chosen.slice(0, output), kind];
    // Each later output gets the first kind that goes with those before it. This relies on the
    // given kind being one of the offered choices; otherwise no type would fit and there would be
    // nothing to fill in.
    while (chosen.length < this.chosen.length) {
      chosen.push(choicesAfter(chosen)[0] as LightDriverType);
    }
    this.chosen = chosen;
    const { variants } = this;
    this.lightType = variants.includes(this.#stored)
      ? this.#stored
      : (variants[0] as LightDriverTypeParam);
  }

  chooseVariant(variant: LightDriverTypeParam): void {
    this.lightType = variant;
  }
}

function choicesAfter(chosen: Outputs): LightDriverType[] {
  const possible = lightDrivers.map(outputsOf).filter((outputs) => startsWith(outputs, chosen));
  // Going through the members gives the kinds in their fixed order and without duplicates, however
  // the table is sorted.
  return LightDriverType.members.filter((kind) =>
    possible.some((outputs) => outputs[chosen.length] === kind),
  );
}

function startsWith(outputs: Outputs, chosen: Outputs): boolean {
  return chosen.every((kind, output) => outputs[output] === kind);
}
