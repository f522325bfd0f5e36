import { logDebug } from '../../../base/log';
import { pause, within } from '../../../base/waiting';
import {
  type CompositionElement,
  ConfigurationClient,
  MeshConfigurationException,
  type ModelPlace,
} from '../messages/configuration';
import type { MeshMessages } from '../messages/MeshMessageTransport';
import { isUsersGroup } from '../network/addressRanges';
import {
  isAnyGroupUnsure,
  membershipNews,
  withToldGroups,
  withUnsure,
} from '../network/KeptNetwork';
import type { MeshManager } from '../network/MeshManager';
import {
  commandKeyOf,
  isOnlyRecalled,
  type MeshElement,
  type MeshModel,
  type MeshNode,
  nodeOf,
  PRIMARY_KEY_INDEX,
  withModel,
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

/** Has a light of the network obey. What was done before is left out, what failed is done again. */
export async function configureNode(
  manager: MeshManager,
  transport: MeshMessages,
  code: string,
  groups?: readonly number[],
): Promise<void> {
  const address = nodeOf(manager.network, code)?.address;
  const current = (): MeshNode => {
    const node = nodeOf(manager.network, code);
    // Its user may have removed the light meanwhile, and it may even have joined anew.
    if (!node || node.address !== address) throw new Error(`Device(${code}) was unprovisioned`);
    return node;
  };
  const client = new ConfigurationClient(transport, current().address);
  const change = (edit: (node: MeshNode) => MeshNode) =>
    manager.change((kept) => ({ ...kept, network: withRevised(kept.network, edit(current())) }));

  if (current().elements.every(({ vendorModels }) => vendorModels.length === 0)) {
    await pause(PAUSE_MS);
    const composition = await client.compositionData();
    await pause(PAUSE_MS);
    const ttl = await client.defaultTtl();
    await pause(PAUSE_MS);
    await client.setNetworkTransmit();
    const blank = elementsWith(current().address, composition);
    const elements = isOnlyRecalled(current()) ? await withGroups(client, blank) : blank;
    await change((node) => ({ ...node, ttl, elements }));
  }

  const appKey = commandKeyOf(manager.network);
  if (!current().appKeyIndexes.includes(appKey.index)) {
    await pause(KEY_PAUSE_MS);
    await client.addAppKey(appKey, PRIMARY_KEY_INDEX);
    await change((node) => ({ ...node, appKeyIndexes: [...node.appKeyIndexes, appKey.index] }));
  }

  const bind = async (place: ModelPlace) => {
    await bindWith(client, place, () => client.addAppKey(appKey, PRIMARY_KEY_INDEX), appKey.index);
    await change((node) =>
      withModel(node, place, (model) => ({ ...model, boundAppKeys: [appKey.index] })),
    );
    await pause(MODEL_PAUSE_MS);
  };
  for (const element of current().elements) {
    for (const { modelId } of element.vendorModels.filter(isUnbound)) {
      await bind({ element: element.address, modelId });
    }
    const [standard] = element.sigModels.filter(
      ({ modelId }) => !SETTINGS_MODELS.includes(modelId),
    );
    if (!standard || !isUnbound(standard)) continue;
    try {
      await bind({ element: element.address, modelId: standard.modelId });
    } catch (error) {
      // The app's commands don't need the standard models: they go to those of the maker.
      if (!(error instanceof MeshConfigurationException)) throw error;
      logDebug('configureNode', `refused: ${error}`);
    }
  }
  if (isAnyGroupUnsure(manager.kept, code)) {
    const elements = await withGroups(client, current().elements);
    await manager.change((kept) => withToldGroups(kept, { ...current(), elements }));
  }

  const changeMembership = async (group: number, isMember: boolean) => {
    const noteUnsure = (isUnsure: boolean) =>
      manager.change((kept) => withUnsure(kept, code, { group, isUnsure }));
    const hear = (model: MeshModel): MeshModel => {
      const others = model.subscribedAddresses.filter((each) => each !== group);
      return { ...model, subscribedAddresses: isMember ? [...others, group] : others };
    };
    // Only the models that take commands belong to groups.
    const places = current().elements.flatMap(({ address: element, vendorModels }) =>
      vendorModels.map(({ modelId }): ModelPlace => ({ element, modelId })),
    );
    // Whatever becomes of the app or the light meanwhile, the next connection does the rest.
    await noteUnsure(true);
    for (const place of places) {
      if (isMember) await client.addSubscription(place, group);
      else await client.deleteSubscription(place, group);
      await pause(MODEL_PAUSE_MS);
    }
    await change((node) => places.reduce((rest, place) => withModel(rest, place, hear), node));
    await noteUnsure(false);
  };
  // The light may have been away when it was to join or leave a group, or was reset since.
  for (const { group, isMember } of groups ? membershipNews(manager.kept, code, groups) : []) {
    await changeMembership(group, isMember);
  }
}

/**
 * Asks a light which groups it hears. Others have brought it into the network, or an older copy of this phone's data
 * was put back: groups that nobody remembers would switch it for ever.
 */
async function withGroups(
  client: ConfigurationClient,
  elements: readonly MeshElement[],
): Promise<MeshElement[]> {
  const groupsOf = async (element: number, { modelId, subscribedAddresses }: MeshModel) => {
    const ask = async () => (await client.subscriptions({ element, modelId })).filter(isUsersGroup);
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
  const told: MeshElement[] = [];
  for (const element of elements) {
    const vendorModels: MeshModel[] = [];
    for (const model of element.vendorModels) {
      const subscribedAddresses = await groupsOf(element.address, model);
      vendorModels.push({ ...model, subscribedAddresses });
    }
    told.push({ ...element, vendorModels });
  }
  return told;
}

/** A light that has lost the key gets it once more. */
async function bindWith(
  client: ConfigurationClient,
  place: ModelPlace,
  addKey: () => Promise<void>,
  keyIndex: number,
): Promise<void> {
  try {
    await client.bindModel(place, keyIndex);
  } catch (error) {
    const isWithoutKey =
      error instanceof MeshConfigurationException && error.status === 'invalidAppKeyIndex';
    if (!isWithoutKey) throw error;
    await addKey();
    await client.bindModel(place, keyIndex);
  }
}

const isUnbound = ({ boundAppKeys }: { boundAppKeys: readonly number[] }) =>
  boundAppKeys.length === 0;

function elementsWith(address: number, composition: readonly CompositionElement[]): MeshElement[] {
  const models = (ids: readonly number[]) =>
    ids.map((modelId) => ({ modelId, boundAppKeys: [], subscribedAddresses: [] }));
  return composition.map(({ sigModels, vendorModels }, index) => ({
    address: address + index,
    sigModels: models(sigModels),
    vendorModels: models(vendorModels),
  }));
}
