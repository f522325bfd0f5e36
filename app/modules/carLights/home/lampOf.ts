/*
 * Turns a zone's name into the part of the car's light there.
 */
import { type CarLightZone, carLightZones } from '../../../device/families/carZones';
import type { Light } from '../../../light/Light';

export const lampOf = (car: Light, zone: CarLightZone): Light => car.part(carLightZones[zone]);
