import { MAKER_ID } from '../../../store/deviceCode';

/** Messages of the maker, by what they want of a light. */
export const makersOpcodes = {
  ask: 0xd00000 | MAKER_ID,
  askWithArguments: 0xd10000 | MAKER_ID,
  tell: 0xd20000 | MAKER_ID,
  answer: 0xd30000 | MAKER_ID,
} as const;
