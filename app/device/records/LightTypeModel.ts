import { makeAutoObservable } from 'mobx';
import { LightDriverType } from '../enumerations';
import {
  defaultLightDriver,
  findLightDriverTypeParam,
  type LightDriverTypeParam,
  lightDrivers,
} from './LightDriverTypeParam';

type Outputs = readonly LightDriverType[];

const outputsOf = ({ color, cw, ww }: LightDriverTypeParam): Outputs => [color, cw, ww];

/**
 * The choice of how a controller drives its three outputs, one after the other: each offers only
 * what can be had together with those before it.
 */
export class LightTypeModel {
  chosen: Outputs;
  readonly #stored: LightDriverTypeParam;

  constructor(lightDriverType: number) {
    this.#stored = findLightDriverTypeParam(lightDriverType, defaultLightDriver);
    this.chosen = outputsOf(this.#stored);
    makeAutoObservable(this);
  }

  get choices(): LightDriverType[][] {
    return this.chosen.map((_, output) => choicesAfter(this.chosen.slice(0, output)));
  }

  choose(output: number, kind: LightDriverType): void {
    const chosen = [...this.chosen.slice(0, output), kind];
    while (chosen.length < this.chosen.length) {
      chosen.push(choicesAfter(chosen)[0] as LightDriverType);
    }
    this.chosen = chosen;
  }

  get lightType(): LightDriverTypeParam {
    // Two pairs of types have the same outputs: then the controller's own one stays.
    const [type] = [this.#stored, ...lightDrivers].filter((entry) =>
      startsWith(outputsOf(entry), this.chosen),
    );
    return type as LightDriverTypeParam;
  }
}

function choicesAfter(chosen: Outputs): LightDriverType[] {
  const possible = lightDrivers.map(outputsOf).filter((outputs) => startsWith(outputs, chosen));
  return LightDriverType.members.filter((kind) =>
    possible.some((outputs) => outputs[chosen.length] === kind),
  );
}

function startsWith(outputs: Outputs, chosen: Outputs): boolean {
  return chosen.every((kind, output) => outputs[output] === kind);
}
