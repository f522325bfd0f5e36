import type { LedPanelWiring } from '../../device/enumerations';

/** Drawn by hand: the number of each LED on the wire, where it hangs in a panel of 3 × 3 and of 4 × 2. */
export const drawnWires: Record<LedPanelWiring, [square: string, wide: string]> = {
  ltHorizBow: ['012 543 678', '0123 7654'],
  lbHorizBow: ['678 543 012', '7654 0123'],
  rtHorizBow: ['210 345 876', '3210 4567'],
  rbHorizBow: ['876 345 210', '4567 3210'],
  ltHorizZ: ['012 345 678', '0123 4567'],
  lbHorizZ: ['678 345 012', '4567 0123'],
  rtHorizZ: ['210 543 876', '3210 7654'],
  rbHorizZ: ['876 543 210', '7654 3210'],
  ltVertBow: ['056 147 238', '0347 1256'],
  lbVertBow: ['238 147 056', '1256 0347'],
  rtVertBow: ['650 741 832', '7430 6521'],
  rbVertBow: ['832 741 650', '6521 7430'],
  ltVertZ: ['036 147 258', '0246 1357'],
  lbVertZ: ['258 147 036', '1357 0246'],
  rtVertZ: ['630 741 852', '6420 7531'],
  rbVertZ: ['852 741 630', '7531 6420'],
};
