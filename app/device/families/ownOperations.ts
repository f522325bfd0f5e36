import { carOperations } from './carOperations';
import type { OperationsName, OwnOperations } from './FamilyDescription';
import { melkarOperations } from './melkarOperations';
import { pirrelOperations } from './pirrelOperations';
import { qmsckOperations } from './qmsckOperations';
import { quilletOperations } from './quilletOperations';
import { sceneOperations } from './sceneOperations';
import { sennikOperations } from './sennikOperations';
import { motorOperations, outputOperations, tarnelOperations } from './tarnelOperations';
import { voskerOperations } from './voskerOperations';

/** Apart from the descriptions, since nothing can be told to a light before it is connected. */
export const ownOperations: Readonly<Record<OperationsName, OwnOperations>> = {
  usual: {},
  tarnel: tarnelOperations,
  tarnelMotor: motorOperations,
  tarnelOutputs: outputOperations,
  scene: sceneOperations,
  vosker: voskerOperations,
  quillet: quilletOperations,
  car: carOperations,
  melkar: melkarOperations,
  qmsck: qmsckOperations,
  pirrel: pirrelOperations,
  sennik: sennikOperations,
};
