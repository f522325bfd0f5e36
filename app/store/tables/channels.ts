import { flag, integer, integerOr, optionalInteger, optionalText, rowId, text } from '../columns';
import type { TableDefinition } from '../TableDefinition';

/** A name that the user gave to one of a controller's channels, scenes or triggers. */
export interface SlotName {
  id?: number;
  deviceId?: number;
  index: number;
  name?: string;
}

function slotNameTable(
  name: string,
  indexColumn: string,
  since: number,
): TableDefinition<SlotName> {
  return {
    name,
    since,
    columns: {
      id: rowId(),
      deviceId: optionalInteger('device_id'),
      index: integer(indexColumn),
      name: optionalText('name'),
    },
  };
}

export const channelTable = slotNameTable('channel', 'channel_index', 1);
export const sceneTable = slotNameTable('scene', 'scene_index', 1);
export const triggerTable = slotNameTable('tav_trigger', 'trigger_index', 2);

export interface StoredChannelGroup {
  id?: number;
  deviceId?: number;
  groupId: number;
  name?: string;
  channels: number;
}

export const channelGroupTable: TableDefinition<StoredChannelGroup> = {
  name: 'tav_channel_group',
  since: 3,
  columns: {
    id: rowId(),
    deviceId: optionalInteger('device_id'),
    groupId: integer('group_id'),
    name: optionalText('name'),
    channels: integer('channels'),
  },
};

/** What one channel of a controller, or of a group of them, last showed. */
export interface StoredLighting {
  id?: number;
  peripheralGroupId: number;
  channelId: number;
  regularEffectCode: number;
  musicalEffectCode: number;
  effectCategory: number;
  effectSpeed: number;
  effectSegmentLength: number;
  effectMotionDirectionReversed: boolean;
  /** 32-bit ARGB. */
  solidColor: number;
  brightness: number;
  whiteBrightness: number;
  coldWhite: number;
  customizedEffectCode: number;
  /** Numbers joined with ",". */
  favLightingEffectCodes: string;
  /** "0x" and 8 hexadecimal digits each, joined with ",". */
  customizedEffectColors: string;
  backlightModeOn: boolean;
  soundSource: number;
}

export const lightingTable: TableDefinition<StoredLighting> = {
  name: 'lighting_configuration',
  since: 7,
  columns: {
    id: rowId(),
    peripheralGroupId: integer('peripheral_group_id'),
    channelId: integer('channel_id'),
    regularEffectCode: integer('regular_effect_code'),
    musicalEffectCode: integer('musical_effect_code'),
    effectCategory: integer('effect_category'),
    effectSpeed: integer('effect_speed'),
    effectSegmentLength: integer('effect_segment_length'),
    effectMotionDirectionReversed: flag('effect_motion_direction_reversed'),
    solidColor: integer('solid_color'),
    brightness: integer('brightness'),
    whiteBrightness: integer('white_brightness'),
    coldWhite: integer('cold_white'),
    customizedEffectCode: integer('customized_effect_code'),
    favLightingEffectCodes: text('fav_lighting_effect_codes'),
    customizedEffectColors: text('customized_effect_colors'),
    backlightModeOn: flag('backlight_mode_on', { since: 10 }),
    soundSource: integerOr(1, 'sound_source', { since: 10 }),
  },
};

/** One slot of the palette that the user keeps for a device. */
export interface CustomColor {
  id?: number;
  deviceId?: number;
  colorIndex: number;
  /** 32-bit ARGB. */
  color: number;
}

export const customColorTable: TableDefinition<CustomColor> = {
  name: 'solid_color',
  since: 1,
  columns: {
    id: rowId(),
    deviceId: optionalInteger('device_id'),
    colorIndex: integer('color_index'),
    color: integer('color'),
  },
};

/** An introduction that the user has already seen. */
export interface SeenTutorial {
  id?: number;
  deviceId?: number;
  /** -1 for an introduction that is the same for every model. */
  deviceModel: number;
  tutorialKey: number;
}

export const tutorialTable: TableDefinition<SeenTutorial> = {
  name: 'tutorial',
  since: 6,
  columns: {
    id: rowId(),
    deviceId: optionalInteger('device_id'),
    deviceModel: integerOr(-1, 'device_model'),
    tutorialKey: integerOr(-1, 'tutorial_key'),
  },
};
