/*
 * Turns records into log text by filling in templates. recordText picks a template by name, joins
 * its lines and replaces each placeholder with a value that valueAt looks up and valueText writes
 * out. Where a placeholder names another template, valueText calls recordText again, so a
 * LightsConfigData brings its Lfx along, and that its DiyLfx. Nothing is kept between calls. The
 * templates name fields in plain strings, so the compiler doesn't notice when a field of a record
 * is renamed: the text then says null.
 */
import { ColorChannelType } from '../enumerations';

/**
 * How records look in the log. Between angle brackets stands what is filled in:
 *
 *     <field>  <field.of.it>   its value
 *     <field:LfxMode>          a member of an enumeration, or a record with a form of its own
 *     <field=member>           whether the field is that member
 *     <field*, >               every entry of a list, with the text between them
 */
const forms = {
  ArtNetConfig: [
    '    ArtNetConfig(',
    '      channelsPerUniverse: <channelsPerUniverse>,',
    '      startUniverse: <startUniverse>,',
    '      portUniverseCounts: [<portUniverseCounts*, >]',
    '    )',
    '    ',
  ],
  ChannelGroupRow: [
    '{id: <id>, deviceId: <deviceId>, groupId: <groupId>, name: <name>, channels: <channels>}',
  ],
  ChannelNameRow: ['{id: <id>, deviceId: <deviceId>, channelIndex: <channelIndex>, name: <name>}'],
  CustomColorRow: ['{id: <id>, deviceId: <deviceId>, colorIndex: <colorIndex>, color: <color>}'],
  DeviceGroup: [
    '    DeviceGroup(',
    '      id: <id>,',
    '      name: <name>,',
    '      uuid: <uuid>,',
    '      deviceModel: <deviceModel:DeviceModel>',
    '      devices: [',
    '        <devices*, \n>',
    '      ]',
    '    )',
    '    ',
  ],
  DeviceModel: [
    '    DeviceModel(',
    '      identifier: <identifier>, ',
    '      name: <name>, ',
    '      parent: <parent.identifier>, ',
    '      imageUrl: <imageUrl>, ',
    '      homeUri: <homeUri>, ',
    '      connection: [<connection*, >], ',
    '      features  = [<features*, >]),',
    '      colorChannelType = <colorChannelType:colorCode>,',
    '      friendlyName = <friendlyName>,',
    '      extra = <extra>,',
    '    ',
  ],
  DeviceStorageInfo: [
    'DeviceStorageInfo(kbsOfTotalCapacity: <kbsOfTotalCapacity>, kbsOfAvailableCapacity: <kbsOfAvailableCapacity>)',
  ],
  DiyGradientLfx: [
    '    DiyGradientLfx(modeId: <modeId>, gradientColors: [<gradientColors:GradientStop*, >])',
    '    ',
  ],
  DiyLfx: ['    DiyLfx(modeId: <modeId>, segments: [<segments:DiyEntry*, >])', '    '],
  DiyEntry: ['(<pixelCount>, <position>, <color>)'],
  DiyLfxSegment: ['DiyLfxSegment{pixelCount: <pixelCount>, position: <position>, color: <color>}'],
  FavLfxModeId: ['(<lfxMode.modeId>, <lfxMode.modeType:LfxMode>)'],
  GradientStop: ['(<position>: <color>)'],
  GroupedLightingChannelConf: [
    'GroupedLightingChannelConf(',
    '      regularEffectCode: <regularEffectCode>,',
    '      musicalEffectCode: <musicalEffectCode>,',
    '      effectCategory: <effectCategory:LightingEffectCategory>,',
    '      brightness: <brightness>,',
    '      solidColor: <solidColor>,',
    '      lightingEffectSpeed: <lightingEffectSpeed>,',
    '      lightingEffectSegmentLength: <lightingEffectSegmentLength>,',
    '      lightingEffectMotionReversed: <lightingEffectMotionReversed>,',
    '      favoriteLightingEffectIds: [<favoriteLightingEffectIds*, >],',
    '    )',
  ],
  Lfx: [
    'Lfx(',
    '      isPlaying: <isPlaying>,',
    '      brightness: <brightness>,',
    '      whiteLightBrightness: <whiteLightBrightness>,',
    '      solidColor: <solidColor>,',
    '      solidWhiteBri: <solidWhiteBri>,',
    '      solidColdWhiteBri: <solidColdWhiteBri>,',
    '      modeId: <modeId>,',
    '      modeType: <modeType:LfxMode>,',
    '      color: <color>,',
    '      speed: <speed>,',
    '      pixelCount: <pixelCount>,',
    '      direction: <direction:LfxDirection>,',
    '      rhythmSensitivity: <rhythmSensitivity>,',
    '      whiteBri: <whiteBri>,',
    '      coldWhiteBri: <coldWhiteBri>,',
    '      diy: <diy:DiyLfx>,',
    '      diyGradientLfx: <diyGradientLfx:DiyGradientLfx>,',
    '      secondary: <secondary>,',
    '      tertiaryColor: <tertiaryColor>,',
    '      gradientId: <gradientId>,',
    '      gradient: <gradient:GradientStop>,',
    '    )',
  ],
  LightDriverTypeParam: [
    'LightDriverTypeParam{lightDriverType: <lightDriverType>, color: <color:LightDriverType>, cw: <cw:LightDriverType>, ww: <ww:LightDriverType>, icChannelCount: <icChannelCount>}',
  ],
  LightingChannelConf: [
    'LightingChannelConf(',
    '      lightingOn: <lightingOn>,',
    '      brightness: <brightness>,',
    '      solidColor: <solidColor>,',
    '      lightingEffect: <lightingEffect>,',
    '      lightingEffectSpeed: <lightingEffectSpeed>,',
    '      lightingEffectSegmentLength: <lightingEffectSegmentLength>,',
    '      lightingEffectLoopEnabled: <effectLoop=regular>,',
    '      lightingEffectMotionReversed: <lightingEffectMotionReversed>,',
    '      soundSource: <soundSource:SoundSourceType>,',
    '      micSensitivity: <micSensitivity>,',
    '      audioLightingEffect: <audioLightingEffect>,',
    '      audioLightingEffectLoopEnabled: <effectLoop=musical>,',
    '      colorOrder: <colorOrder:ColorChannelOrder>,',
    '      effectCategory: <effectCategory:LightingEffectCategory>,',
    '      favoriteLightingEffectIds: [<favoriteLightingEffectIds*, >],',
    '      favoriteLightingEffectLoopEnabled: <effectLoop=favorite>',
    '    )',
  ],
  LightsConfigData: [
    'LightsConfigData(',
    '      isLightOn: <isLightOn>,',
    '      lfx: <lfx:Lfx>,',
    '      lfxLoopMode: <lfxLoopMode:LfxLoopMode>,',
    '      lfxDurationInLoop: <lfxDurationInLoop>,',
    '      colorChannelOrder: <colorChannelOrder:ColorChannelOrder>,',
    '      soundSourceType: <soundSourceType:SoundSourceType>,',
    '      favLfxModeIds: [<favLfxModeIds:FavLfxModeId*,>],',
    '      changeLightsDriverTypeEnabled: <changeLightsDriverTypeEnabled>,',
    '      lightsDriverType: <lightsDriverType:LightDriverTypeParam>,',
    '      isWhiteLightCoexistWithRGB: <isWhiteLightCoexistWithRGB>,',
    '    )',
  ],
  NetworkInfo: [
    'connectType: <connectType>, wifiState: <wifiState:WifiState>, ssid: <ssid>, ipAddr: <ipAddr>, isRemoteAvailable: <isRemoteAvailable>, boundUid: <boundUid>',
  ],
  PortAction: ['PortAction(portId: <portId>, action: <action>)'],
  SceneNameRow: ['{id: <id>, deviceId: <deviceId>, sceneIndex: <sceneIndex>, name: <name>}'],
  SubgroupInfo: ['SubgroupInfo(<id:base4>, [<addresses:base16*, >])'],
  TriggerConf: [
    'TriggerConf(',
    '      id: <id>,',
    '      useDefaultLightingEffect: <useDefaultLightingEffect>,',
    '      associatedChannelIds: [<associatedChannelIds*, >],',
    '      lightingEffectDuration: <lightingEffectDuration>,',
    '      lightingChannelConf: <lightingChannelConf:LightingChannelConf>',
    '    )',
  ],
  TriggerNameRow: ['{id: <id>, deviceId: <deviceId>, triggerIndex: <triggerIndex>, name: <name>}'],
  ValueNamePair: ['{value: <value>, name: <name>}'],
} as const;

/**
 * The names of templates that serve as parts of others, such as GradientStop, count too. The kinds
 * inside placeholders are plain text and aren't checked against this type: one that matches no key
 * here is taken for an enumeration.
 */
export type RecordName = keyof typeof forms;

/**
 * The parts have a fixed order: path, =member, :kind, *separator. In
 * <favLfxModeIds:FavLfxModeId*,> the separator is a lone comma. A placeholder with its parts in
 * another order doesn't match and would stand in the log as it is. The separator may hold anything
 * but >, even a line break, as DeviceGroup needs.
 */
const placeholder =
  /<(?<path>[\w.]+)(?:=(?<member>\w+))?(?::(?<kind>\w+))?(?:\*(?<separator>[^>]*))?>/g;

/**
 * The replacement is a function, so its result goes in literally: a name that contains $& or <id>
 * is neither expanded nor searched for placeholders again.
 */
export function recordText(name: RecordName, record: object): string {
  return forms[name].join('\n').replace(placeholder, (...match) => {
    // As the pattern has named groups, replace passes an object of them as the last argument.
    // Parts that a placeholder lacks are undefined in it.
    const { path, member, kind, separator } = match.at(-1) as Record<string, string | undefined>;
    const value = valueAt(record, path as string);
    // Decided before null is dealt with, so a missing field gives false and not null. With
    // effectLoop at musical, <effectLoop=regular> gives false and <effectLoop=musical> gives true.
    if (member) return String(value === member);
    // The test is for undefined because an empty separator is still a separator. With a separator
    // the brackets belong to the template, so an empty list between them shows as [] and a missing
    // one as [null].
    if (separator === undefined || !Array.isArray(value)) return valueText(value, kind);
    return value.map((entry) => valueText(entry, kind)).join(separator);
  });
}

/**
 * Follows a dotted path one field at a time. For a model without a parent, parent.identifier ends
 * in undefined instead of throwing, and valueText makes null of that.
 */
function valueAt(record: object, path: string): unknown {
  return path
    .split('.')
    .reduce<unknown>((value, field) => (value as Record<string, unknown>)?.[field], record);
}

/**
 * The order of the checks matters. Null goes first, since later branches call methods on the value
 * or read its prototype. Lists go before kinds, so that a kind applies to each entry and not to
 * the list as a whole.
 */
function valueText(value: unknown, kind?: string): string {
  if (value === undefined || value === null) return 'null';
  // A list whose placeholder has no separator gets its brackets here: <gradient:GradientStop> with
  // one stop gives [(0: 7)].
  if (Array.isArray(value)) return `[${value.map((entry) => valueText(entry, kind)).join(', ')}]`;
  if (!kind) return plainText(value);
  if (kind === 'base4') return (value as number).toString(4);
  if (kind === 'base16') return (value as number).toString(16);
  if (kind === 'colorCode') return String(ColorChannelType.codeOf(value as ColorChannelType));
  // The value sta with the kind WifiState gives WifiState.sta, as no template has that name.
  // DiyLfx has one, so there the value is taken as a record and its template filled in.
  return kind in forms ? recordText(kind as RecordName, value as object) : `${kind}.${value}`;
}

/** Maps show their entries. */
function plainText(value: unknown): string {
  // Numbers, strings and booleans take their usual form, and so do objects with a prototype other
  // than Object's, whose own toString decides. Null must not get here, as getPrototypeOf would
  // throw; valueText has already answered for it.
  if (typeof value !== 'object' || Object.getPrototypeOf(value) !== Object.prototype) {
    return String(value);
  }
  const entries = Object.entries(value as object);
  // Entries go back through valueText without a kind, so lists and plain objects inside are
  // written out as well.
  return `{${entries.map(([key, entry]) => `${key}: ${valueText(entry)}`).join(', ')}}`;
}
