/*
 * Shows one output as a tile with its port number counted from 1, its number of universes and, if
 * it has any, the place of the first and last.
 */
import { SettingsTile } from '../../../common/page/SettingsTile';
import { messages } from '../../../l10n/messages';
import { addressText, type OutputUniverses } from './universes';

export interface OutputTileProps {
  /** Counted from 0. */
  output: number;
  universes: OutputUniverses;
  onPress?: () => void;
}

/** Where the universes of an output begin and end on a lighting desk. */
export const OutputTile = ({ output, universes, onPress }: OutputTileProps) => (
  <SettingsTile
    title={messages.portNumber(output + 1)}
    subtitle={universes.count > 0 ? placeOf(universes) : undefined}
    trailing={messages.countUniverses(universes.count)}
    {...(onPress && { onPress })}
  />
);

/**
 * Needs a count of at least 1: with 0, `last` would lie one before `first`.
 */
function placeOf({ count, first, last }: OutputUniverses): string {
  const start = messages.universeAt({ universe: first, address: addressText(first) });
  // A single universe begins and ends at the same place, so a range would repeat it.
  if (count === 1) return start;
  const end = messages.universeAt({ universe: last, address: addressText(last) });
  return `${start} – ${end}`;
}
