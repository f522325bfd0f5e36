import { logDebug } from '../../../base/log';
import { pause, within } from '../../../base/waiting';
import {
  ConfigurationClient,
  MeshConfigurationException,
  type ModelPlace,
} from '../messages/configuration';
import type { MeshMessages } from '../messages/MeshMessageTransport';
import { isUsersGroup } from '../network/addressRanges';
import { isUnsure, membershipNews, withSure, withUnsure } from '../network/KeptNetwork';
import type { MeshManager } from '../network/MeshManager';
import {
  type ApplicationKey,
  commandKeyOf,
  type MeshElement,
  type MeshModel,
  type MeshNode,
  nodeOf,
  PRIMARY_KEY_INDEX,
  withRevised,
} from '../network/MeshNetWork';

/** A light takes a moment for each of its settings. */
const PAUSE_MS = 150;
const KEY_PAUSE_MS = 400;
const MODEL_PAUSE_MS = 10;
/** A light that is there answers a short question within this time. */
const SIGN_MS = 2500;

/** Models that each light has for its settings. They take no commands and join no groups. */
const SETTINGS_MODELS = [0x0000, 0x0001];

/** Has a light of the network obey, and hear these groups and no others. What was done before is left out. */
export async function configureNode(
  manager: MeshManager,
  transport: MeshMessages,
  code: string,
  groups: readonly number[],
): Promise<void> {
  const address = nodeOf(manager.network, code)?.address;
  const current = (): MeshNode => {
    const node = nodeOf(manager.network, code);
    // Its user may have removed the light meanwhile, and it may even have joined anew.
    if (!node || node.address !== address) throw new Error(`Device(${code}) was unprovisioned`);
    return node;
  };
  const note = (told: Partial<MeshNode>, isSure = true) =>
    manager.change((kept) => {
      const network = withRevised(kept.network, { ...current(), ...told });
      return (isSure ? withSure : withUnsure)({ ...kept, network }, code);
    });
  const known = current();
  const client = new ConfigurationClient(transport, known.address);

  if (!isSetUp(known)) {
    const told = await setUp(client, known.address, commandKeyOf(manager.network));
    // Nobody has told a new light of groups.
    const isNew = known.appKeyIndexes.length === 0;
    await note(told, isNew);
  }
  if (isUnsure(manager.kept, code)) {
    await note({ elements: await withGroups(current().elements, askGroups(client)) });
  }
  const news = membershipNews(current(), groups);
  if (news.length === 0) return;
  // Whatever becomes of the app or the light meanwhile, the next connection asks the light, and does the rest.
  await manager.change((kept) => withUnsure(kept, code));
  const elements = await withGroups(current().elements, async (place) => {
    for (const group of news) {
      await client.subscribe(place, group, groups.includes(group));
      await pause(MODEL_PAUSE_MS);
    }
    return groups;
  });
  await note({ elements });
}

const isSetUp = ({ elements }: MeshNode): boolean => {
  const models = elements.flatMap(({ vendorModels }) => vendorModels);
  return models.length > 0 && models.every(({ boundAppKeys }) => boundAppKeys.length > 0);
};

/** Learns what a light is made of, and has it take commands. */
async function setUp(
  client: ConfigurationClient,
  firstAddress: number,
  appKey: ApplicationKey,
): Promise<Partial<MeshNode>> {
  await pause(PAUSE_MS);
  const composition = await client.compositionData();
  await pause(PAUSE_MS);
  const ttl = await client.defaultTtl();
  await pause(PAUSE_MS);
  await client.setNetworkTransmit();
  await pause(KEY_PAUSE_MS);
  await client.addAppKey(appKey, PRIMARY_KEY_INDEX);

  const elements: MeshElement[] = [];
  for (const { sigModels, vendorModels } of composition) {
    const address = firstAddress + elements.length;
    const standard = sigModels.filter((modelId) => !SETTINGS_MODELS.includes(modelId));
    const bound = new Set<number>();
    for (const modelId of [...standard.slice(0, 1), ...vendorModels]) {
      try {
        await client.bindModel({ element: address, modelId }, appKey.index);
        bound.add(modelId);
      } catch (error) {
        // The app's commands don't need the standard models: they go to those of the maker.
        const isRefused = error instanceof MeshConfigurationException;
        if (!isRefused || vendorModels.includes(modelId)) throw error;
        logDebug('configureNode', `refused: ${error}`);
      }
      await pause(MODEL_PAUSE_MS);
    }
    const modelOf = (modelId: number): MeshModel => ({
      modelId,
      boundAppKeys: bound.has(modelId) ? [appKey.index] : [],
      subscribedAddresses: [],
    });
    const models = { sigModels: sigModels.map(modelOf), vendorModels: vendorModels.map(modelOf) };
    elements.push({ address, ...models });
  }
  return { ttl, appKeyIndexes: [appKey.index], elements };
}

/** The same elements, each model with the groups that it hears. Only models that take commands hear any. */
async function withGroups(
  elements: readonly MeshElement[],
  groupsOf: (place: ModelPlace, model: MeshModel) => Promise<readonly number[]>,
): Promise<MeshElement[]> {
  const told: MeshElement[] = [];
  for (const element of elements) {
    const vendorModels: MeshModel[] = [];
    for (const model of element.vendorModels) {
      const place = { element: element.address, modelId: model.modelId };
      vendorModels.push({ ...model, subscribedAddresses: await groupsOf(place, model) });
    }
    told.push({ ...element, vendorModels });
  }
  return told;
}

/**
 * Others have brought the light into the network, or an older copy of this phone's data was put back: groups that
 * nobody remembers would switch the light for ever.
 */
const askGroups =
  (client: ConfigurationClient) =>
  async (place: ModelPlace, { subscribedAddresses }: MeshModel) => {
    const ask = async () => (await client.subscriptions(place)).filter(isUsersGroup);
    return ask().catch(async () => {
      // A light without power answers nothing at all. Then this question fails, and the light is asked again with its
      // next connection.
      await within(SIGN_MS, client.defaultTtl());
      return ask().catch((error) => {
        // The light may not know the question.
        logDebug('configureNode', `it doesn't tell its groups: ${error}`);
        return subscribedAddresses;
      });
    });
  };
