/** What only groups need: none of their lights is to go dark. */
export { nearestOperations } from './nearestOperations';
export { showNearest, standsIn } from './standIns';
