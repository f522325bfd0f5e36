/** Numbers of the slots that a new favorite can take. */
export interface Slots {
  readonly first: number;
  readonly last: number;
}

export const usualSlots: Slots = { first: 1, last: 20 };
