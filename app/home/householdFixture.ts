/*
 * Simulates two or three phones that share an account, and finds out whether they agree with it in
 * the end. Random deeds run on open pages, partly at once, while requests can get lost or be
 * refused. Meanwhile, sets of ids record what the account must have and what it must not have.
 * After that, the air turns good, everybody syncs, and phones and account are compared. All chance
 * comes from one seeded source, so an additional roll anywhere changes what happens after it.
 */
import type { Account } from '../../virtual/cloud/Account';
import type { VirtualCloud } from '../../virtual/cloud/VirtualCloud';
import { uuidOfSet } from '../device/session/DeviceGroup';
import { dice } from '../device/session/sessionFixture';
import type { Http } from '../platform/Http';
import { GroupEditModel } from './groups/GroupEditModel';
import { removeItems } from './page/removeItems';
import { type HeardLight, type OpenPage, Phone } from './phoneFixture';

const PASSWORD = 'lamp-42!';
const FAMILY = 'family@example.com';
const NEIGHBOR = 'neighbor@example.com';
const FACTORY_NAME = 'Strip';
const CAR_MODEL = 65_537;
/**
 * A deed gives this when it makes no sense at the moment. `#happen` then forgets it and picks
 * another.
 */
const NOT_NOW = 'not now';

interface Person {
  readonly name: string;
  readonly phone: Phone;
}

type Happening = (page: OpenPage, phone: Phone) => unknown;

/** The phones of one account, what their users do with the home page and the account, and what happens meanwhile. */
export class Household {
  /**
   * These objects stand for the lights themselves: `name` is what a light says of itself,
   * whichever phone has changed it. Three are added when the household moves in, the others are
   * left for later deeds.
   */
  readonly #strips: readonly HeardLight[] = Array.from({ length: 6 }, (_, index) => ({
    code: `514D004EA1B2C3D4E5F${index}`,
    model: 78,
    name: FACTORY_NAME,
  }));
  readonly #lamps: readonly HeardLight[] = ['A', 'B'].map((end) => ({
    code: `514D0101A1B2C3D4E5F${end}`,
    model: 257,
    name: `Lamp ${end}`,
  }));
  readonly #cloud: VirtualCloud;
  readonly #people: readonly Person[];
  readonly #next: () => number;
  /** Lights tell those who are near what they are called. What was heard once is no news for the account. */
  readonly #isNear: boolean;
  /**
   * In bad air, one in five trips fails; when it is gone, all do. When it is refusing, requests
   * arrive but get status 500.
   */
  #air: 'good' | 'bad' | 'gone' | 'refusing' = 'good';
  readonly #events: { text: string }[] = [];
  /**
   * Numbers the names, so that no two changes give the same one and a difference shows which
   * change has won.
   */
  #names = 0;

  /** Codes and uuids: what the account has for sure, and what it has no more. */
  readonly #kept = new Set<string>();
  /**
   * An id that is in neither set has an uncertain fate, and `#faults` accepts both outcomes for
   * it.
   */
  readonly #gone = new Set<string>();
  /** All that was ever removed, also if it was added again. */
  readonly #removed = new Set<string>();
  /** Of groups, as they were saved last. */
  readonly #members = new Map<string, readonly string[]>();
  /** What each person removes right now; whether nobody has added it meanwhile. */
  readonly #removals = new Set<Map<string, boolean>>();

  constructor(seed: number, cloud: VirtualCloud) {
    this.#next = dice(seed * 7919);
    for (let count = 0; count < 5; count += 1) this.#next();
    this.#isNear = this.#roll(2) === 0;
    this.#cloud = cloud;
    cloud.accounts.clear();
    cloud.addAccount(NEIGHBOR, PASSWORD);
    this.#people = ['one', 'other', 'third'].slice(0, 2 + this.#roll(2)).map((name) => {
      const phone: Phone = new Phone({
        cloud,
        request: this.#request,
        isQuick: () => this.#roll(3) > 0,
        // Called only later, when `#people` is set. The phone that made the change is left out.
        tellOthers: (uid) => {
          for (const other of this.#people)
            if (other.phone !== phone) other.phone.hearOfChange(uid);
        },
      });
      return { name, phone };
    });
  }

  /** Gives what is wrong in the end, below all that has happened. */
  async live(steps: number): Promise<string[]> {
    await this.#moveIn();
    const deeds: Promise<unknown>[] = [];
    for (let step = 0; step < steps; step += 1) {
      const deed = this.#happen();
      // Two of three deeds are awaited. The others go on while the next ones begin, and are
      // collected to be awaited before the end.
      deeds.push(deed);
      // Some things happen at once.
      if (this.#roll(3)) await deed;
    }
    await Promise.all(deeds);
    await this.#settle();
    // The order matters: the last check cuts the phones off from the cloud, so the two that need
    // it come first.
    const faults = [
      ...(await this.#faults()),
      ...(await this.#faultsAfterChanges()),
      ...(await this.#faultsAfterStart()),
    ];
    for (const { phone } of this.#people) phone.close();
    return faults.length > 0 ? [...this.#events.map(({ text }) => text), ...faults] : [];
  }

  async #moveIn(): Promise<void> {
    for (const { phone } of this.#people) await this.#signIn(await phone.open());
    const [{ phone }] = this.#people as [Person];
    // Only the first phone adds lights. The others get to know them by the sync below.
    for (const light of this.#strips.slice(0, 3)) await this.#add(await phone.open(), light);
    for (const person of this.#people) await (await person.phone.open()).parts.account.sync();
  }

  /** The cloud answers again, and everybody uses the family's account. */
  async #settle(): Promise<void> {
    this.#air = 'good';
    for (let round = 0; round < 4; round += 1) {
      for (const { phone } of this.#people) {
        // In the last round each phone starts afresh, so that the comparison also covers what it
        // had stored.
        if (round === 3) phone.close();
        const page = await phone.open();
        if (page.user.signedInUid !== this.#account.uid) await this.#signIn(page);
        await page.parts.account.sync();
      }
    }
    for (const { phone } of this.#people) if (this.#isNear) (await phone.open()).hear(this.#strips);
    // Gives work that nobody awaits some turns of the event loop to finish.
    for (let count = 0; count < 50; count += 1) await new Promise(setImmediate);
  }

  async #faults(): Promise<string[]> {
    const [one, ...others] = await this.#shown();
    // Only the first phone is compared with the account in detail, with places and members. For
    // the others it is enough that they show the same as the first.
    const pages = await Promise.all(this.#people.map(({ phone }) => phone.open()));
    const { devices, groups } = this.#account;
    const { parts } = pages[0] as OpenPage;
    // Where lights tell their names, the account may have an older one, so names of lights are not
    // compared with it.
    const nameOf = (name: unknown) => (this.#isNear ? 'as it says' : name);
    const here = [
      ...parts.deviceRepository.devices.map(({ code, name, sorted }) =>
        [code, nameOf(name), this.#placeOf(code, sorted)].join(' '),
      ),
      ...parts.groupRepository.groups.map(({ uuid, name, sorted, deviceCodes }) =>
        [uuid, name, sorted, ...deviceCodes.toSorted()].join(' '),
      ),
    ];
    const there = [
      ...Object.entries(devices).map(([code, { name, sorted }]) =>
        [code, nameOf(name), this.#placeOf(code, sorted)].join(' '),
      ),
      ...Object.entries(groups).map(([uuid, { name, sorted, devices }]) =>
        [uuid, name, sorted, ...(devices as string[]).toSorted()].join(' '),
      ),
    ];
    const ids = new Set([...Object.keys(devices), ...Object.keys(groups)]);
    return [
      ...others.flatMap((other) => difference('one phone shows', one, 'another', other)),
      ...difference('the phones have', here.sort(), 'the account', there.sort()),
      ...pages.flatMap(({ parts }) => (parts.account.hasNews ? 'a phone still has news' : [])),
      ...Object.values(groups).flatMap(({ name, devices }) =>
        (devices as string[]).length > 0 ? [] : `${name} has no members`,
      ),
      ...[...this.#gone].flatMap((id) => (ids.has(id) ? `${id} is back` : [])),
      ...[...this.#kept].flatMap((id) =>
        ids.has(id) || this.#mayBeEmpty(id) ? [] : `${id} is lost`,
      ),
    ];
  }

  /** A group goes with its last member. */
  #mayBeEmpty(uuid: string): boolean {
    // A group whose members were never noted is not excused, nor is a light, as `#members` has
    // only groups. If A and B were members and only A was ever removed, the group must still be
    // there.
    return this.#members.get(uuid)?.every((code) => this.#removed.has(code)) === true;
  }

  /** Whatever has happened before, what somebody changes now holds on all phones. */
  async #faultsAfterChanges(): Promise<string[]> {
    const faults: string[] = [];
    for (const [index, { phone }] of this.#people.entries()) {
      const { model, parts } = await phone.open();
      await model.saveOrder(model.lights.toReversed());
      for (const light of this.#strips) {
        light.name = this.#newName();
        await parts.account.renameDevice(light.code, light.name);
      }
      for (const { id } of model.groups) {
        await parts.account.changeGroup(id, () => ({ name: this.#newName() }));
      }
      // Taken before the sync: what this phone shows after its own changes is the measure for all
      // phones, itself included.
      const changed = (await this.#shown())[index];
      await parts.account.sync();
      for (const each of this.#people) await (await each.phone.open()).parts.account.sync();
      for (const shown of await this.#shown()) {
        faults.push(...difference('somebody has made of it', changed, 'a phone shows', shown));
      }
    }
    return faults;
  }

  async #faultsAfterStart(): Promise<string[]> {
    const before = await this.#shown();
    // Without the cloud, a phone can only show what it has stored. That must be the same as before
    // it was closed.
    this.#air = 'gone';
    for (const { phone } of this.#people) phone.close();
    const after = await this.#shown();
    return difference('before a start', before.flat(), 'after it', after.flat());
  }

  /** What stands on the home page of each phone. */
  async #shown(): Promise<string[][]> {
    const pages = await Promise.all(this.#people.map(({ phone }) => phone.open()));
    return pages.map(({ model }) =>
      [...model.lights, ...model.groups].map(({ id, name, devices }) =>
        [id, name, ...devices.map(({ code }) => code).sort()].join(' '),
      ),
    );
  }

  /** What belongs to a car has none of its own. */
  #placeOf(code: string, sorted: unknown): unknown {
    return this.#lamps.some((lamp) => lamp.code === code) ? 'in its car' : sorted;
  }

  async #happen(): Promise<void> {
    // Goes on until a deed was possible. Each try picks a person anew, since the page may have
    // changed meanwhile.
    for (;;) {
      const { name, phone } = this.#pick(this.#people) as Person;
      const page = await phone.open();
      // The page that asks who uses the app covers all others.
      const happenings = page.user.user ? this.#happenings : this.#happeningsToNobody;
      const [deed, happen] = this.#pick(Object.entries(happenings)) as [string, Happening];
      const event = { text: `${name}: ${deed}` };
      this.#events.push(event);
      // A deed on a page that has ended might never finish, so the end of the page counts, too.
      // Errors become text in the record: a lost request is part of life here, not a fault.
      const outcome = await Promise.race([happen(page, phone), page.ended]).catch(String);
      event.text += outcome === undefined ? '' : ` ${outcome}`;
      if (outcome !== NOT_NOW) return;
      // Deeds that run at once may have added events since, so the last one needn't be this one.
      this.#events.splice(this.#events.indexOf(event), 1);
    }
  }

  readonly #happeningsToNobody: Record<string, Happening> = {
    signIn: async (page) => {
      if (page.user.signedInUid || page.isSigningIn) return NOT_NOW;
      const email = this.#roll(4) ? this.#account.email : NEIGHBOR;
      await this.#signIn(page, email);
      return email;
    },
    goOnAsGuest: async ({ user, isSigningIn }) => {
      if (user.user || isSigningIn) return NOT_NOW;
      await user.signInAsGuest();
      return undefined;
    },
    reload: async (_, phone) => phone.close(),
    copyFolder: (_, phone) => phone.copyFolder(),
    putBackFolder: async (_, phone) => {
      // The older folder may lack things that the account was never told of, so they can't be
      // expected to survive.
      this.#loseUntold();
      return phone.putBackFolder() ? undefined : NOT_NOW;
    },
    changeAir: async () => {
      this.#air = this.#pick(['good', 'good', 'bad', 'gone', 'refusing']) ?? 'good';
      return this.#air;
    },
    resetLight: async () => {
      const light = this.#pick(this.#strips);
      if (light) light.name = FACTORY_NAME;
      return light?.code;
    },
  };

  /**
   * Has to stand below `#happeningsToNobody`, since fields are set in order and this one copies
   * the other.
   */
  readonly #happenings: Record<string, Happening> = {
    ...this.#happeningsToNobody,
    add: (page) => this.#addAny(page),
    // Every entry is equally likely to be picked, so a second name for the same deed doubles its
    // chance.
    addAnother: (page) => this.#addAny(page),
    addCar: async (page) => {
      const { deviceRepository, groupRepository, account } = page.parts;
      const deviceCodes = this.#lamps.map(({ code }) => code);
      // Made from the code of the first lamp, so that a car that is already there is found again.
      const uuid = uuidOfSet(deviceCodes[0] as string, 1);
      if (groupRepository.find(uuid)) return NOT_NOW;
      for (const lamp of this.#lamps) {
        if (!deviceRepository.find(lamp.code)) await this.#add(page, lamp);
      }
      this.#members.set(uuid, deviceCodes);
      const car = { uuid, name: 'Car', model: CAR_MODEL, deviceCodes };
      await this.#keep(page, uuid, () => account.saveGroup(car));
      return undefined;
    },
    rename: async ({ parts, model }) => {
      const light = this.#strips.find(({ code }) => code === this.#pick(model.lights)?.id);
      if (!light) return NOT_NOW;
      // The light has its new name even if the account can't be told.
      light.name = this.#newName();
      await parts.account.renameDevice(light.code, light.name);
      return `${light.code} ${light.name}`;
    },
    hear: async ({ hear }) => (this.#isNear ? hear(this.#strips) : NOT_NOW),
    arrange: async ({ model }) => {
      const items = [...(this.#roll(3) ? model.lights : model.groups)];
      if (items.length < 2) return NOT_NOW;
      const moved = items.splice(this.#roll(items.length), 1);
      // One item is already taken out here. Of four, three are left, and places 0 to 3 are
      // possible, so that the item can also come last.
      await model.saveOrder(items.toSpliced(this.#roll(items.length + 1), 0, ...moved));
      return moved[0]?.id;
    },
    remove: (page) => this.#remove(page),
    makeGroup: async (page) => {
      const group = new GroupEditModel(page.parts);
      group.setName(this.#newName());
      group.suggestModel();
      return this.#saveGroup(page, group);
    },
    renameGroup: async ({ parts }) => {
      const group = this.#pick(parts.groupRepository.groups);
      if (!group) return NOT_NOW;
      const name = this.#newName();
      await parts.account.changeGroup(group.uuid, () => ({ name }));
      return `${group.uuid} ${name}`;
    },
    openMembers: async (page) => {
      const group = this.#pick(page.parts.groupRepository.groups);
      if (!group) return NOT_NOW;
      // The dialog stays open while other deeds happen, so its group can change or vanish before
      // `saveMembers` comes.
      page.dialog = new GroupEditModel(page.parts, group);
      return group.uuid;
    },
    saveMembers: async (page) => {
      const { dialog } = page;
      // Cleared before the saving begins, so that a deed at the same time can't save the same
      // dialog.
      page.dialog = undefined;
      if (!dialog) return NOT_NOW;
      return this.#saveGroup(page, dialog.isGone ? dialog.anew() : dialog);
    },
    refresh: ({ parts }) => parts.account.sync(),
    signOut: async ({ parts, api, user }) => {
      if (!user.signedInUid || this.#roll(3)) return NOT_NOW;
      // What the phone still has to tell goes out first, while it is signed in.
      await parts.account.sync();
      const { code } = await api.signOut();
      if (code === 0) await user.clearAccount();
      return code;
    },
    changePassword: async ({ user, api }) => {
      if (!user.signedInUid) return NOT_NOW;
      // The new password equals the old one, so every later sign-in still works. The phone goes on
      // with the tokens it is given.
      const { code, payload } = await api.changePassword(PASSWORD, PASSWORD, PASSWORD);
      if (payload) await user.saveTokens(payload);
      return code;
    },
    expireTokens: async () => this.#cloud.expireTokens(),
    deleteAccount: async ({ user, api }) => {
      if (user.signedInUid !== this.#account.uid || this.#roll(4)) return NOT_NOW;
      const { code } = await api.deleteUser();
      if (code === 0) await user.clearAccount();
      return code;
    },
  };

  async #signIn(page: OpenPage, email = this.#account.email): Promise<void> {
    if (page.user.signedInUid) await page.user.clearAccount();
    // Keeps `signIn` and `goOnAsGuest` from starting on this page while the answer is on its way.
    page.isSigningIn = true;
    await page.api.signIn(email, PASSWORD);
    page.isSigningIn = false;
  }

  async #addAny(page: OpenPage): Promise<unknown> {
    const { deviceRepository } = page.parts;
    const light = this.#pick(this.#strips.filter(({ code }) => !deviceRepository.find(code)));
    if (light) await this.#add(page, light);
    return light?.code ?? NOT_NOW;
  }

  async #add(page: OpenPage, light: HeardLight): Promise<void> {
    // A copy, so that a later change of the light's own name doesn't reach into what the phone was
    // given.
    await this.#keep(page, light.code, () => page.parts.account.addDevice({ ...light }));
  }

  async #saveGroup(page: OpenPage, group: GroupEditModel): Promise<string> {
    // Each light is taken with a chance of two in three. Too few make the deed impossible for now.
    group.choose(new Set(group.lights.map(({ id }) => id).filter(() => this.#roll(3))));
    if (!group.hasEnough) return NOT_NOW;
    const { uuid, name, deviceCodes } = await group.save();
    this.#members.set(uuid, deviceCodes);
    // The group is saved already, so nothing is left to add. An existing group is not noted again,
    // as changing its members is no proof that the account has it.
    if (group.isNew) await this.#keep(page, uuid, async () => undefined);
    return [uuid, name, ...deviceCodes].join(' ');
  }

  async #remove({ parts, model, user, ended }: OpenPage): Promise<string> {
    const items = this.#roll(2) ? model.lights : model.groups;
    const some = items.filter(() => this.#roll(3) === 0);
    // Removing a group leaves its lights, so only its own id counts. Any other item takes the
    // codes of its devices with it.
    const ids = some.flatMap(({ id, isGroup, devices }) => [
      id,
      ...(isGroup ? [] : devices.map(({ code }) => code)),
    ]);
    if (ids.length === 0) return NOT_NOW;
    const isTold = user.signedInUid === this.#account.uid;
    // A phone that has it as news of its own tells the account again.
    const isForGood = (id: string) => isTold && this.#people.every(({ phone }) => phone.knows(id));
    // Worked out before the removal starts, because afterwards the phones no longer know the ids.
    const lost = ids.filter(isForGood);
    const leaving = new Map(ids.map((id) => [id, true]));
    this.#removals.add(leaving);
    // From here on nobody expects these ids to stay. They are expected to be gone only once the
    // removal succeeds and nobody has added them meanwhile.
    for (const id of ids) {
      this.#removed.add(id);
      this.#kept.delete(id);
    }
    const removal = removeItems(parts, some).then(() => {
      for (const id of lost) if (leaving.get(id)) this.#gone.add(id);
    });
    const end = () => this.#removals.delete(leaving);
    // With the page, it ends without a word.
    void Promise.race([removal, ended]).then(end, end);
    await removal;
    return ids.join(' ');
  }

  /** Adds something that the account has from then on, unless somebody else removes it just now. */
  async #keep(page: OpenPage, id: string, add: () => Promise<unknown>): Promise<void> {
    const leaving = () => [...this.#removals].filter((removal) => removal.has(id));
    const isSure = () => leaving().length === 0 && page.user.signedInUid === this.#account.uid;
    // Looked at before and after adding, since a removal or a change of account in between leaves
    // open what the account has.
    const wasSure = isSure();
    // Nobody can say who was first.
    const doubt = () => leaving().forEach((removal) => void removal.set(id, false));
    doubt();
    this.#gone.delete(id);
    await add();
    if (wasSure && isSure() && !page.isEnded()) this.#kept.add(id);
    // Once more, for removals that began while the adding was under way.
    doubt();
  }

  /** What only a phone knew goes with what it has stored. */
  #loseUntold(): void {
    const { devices, groups } = this.#account;
    for (const id of this.#kept) if (!devices[id] && !groups[id]) this.#kept.delete(id);
  }

  /** The family's account. After it was deleted, somebody makes a new one. */
  get #account(): Account {
    // Reading this can change things: if the account is missing, it is made anew, and what was
    // expected of the old one is forgotten.
    const account = this.#cloud.accounts.get(FAMILY);
    if (account) return account;
    this.#kept.clear();
    this.#gone.clear();
    return this.#cloud.addAccount(FAMILY, PASSWORD);
  }

  readonly #request: Http['request'] = async ({ url, headers = {}, body = '' }) => {
    // Run once for the way there and once for the way back. If the answer gets lost, the cloud has
    // done what was asked, but the phone sees a failure. The air is read after the delay, so it
    // can change on the way.
    const travel = async () => {
      for (let count = this.#roll(4); count > 0; count -= 1) await new Promise(setImmediate);
      const isLost = this.#air === 'gone' || (this.#air === 'bad' && this.#roll(5) === 0);
      if (isLost) throw new Error('Nobody answers');
    };
    await travel();
    if (this.#air === 'refusing') return { status: 500, headers: {}, body: new Uint8Array() };
    const path = url.slice(this.#cloud.address.length);
    const request = { headers: Object.fromEntries(new Headers(headers)) };
    const answer = await this.#cloud.answer(path, request, Buffer.from(body));
    // An answer with a `code` of its own overrides the 0.
    const sent = new TextEncoder().encode(JSON.stringify({ code: 0, ...answer }));
    await travel();
    return { status: 200, headers: {}, body: sent };
  };

  #newName(): string {
    this.#names += 1;
    return `Name ${this.#names}`;
  }

  #roll(sides: number): number {
    // Gives whole numbers from 0 to `sides - 1`: a draw of 0.7 with three sides is 2.1 and becomes
    // 2. Used as a condition, `#roll(3)` holds two times out of three.
    return Math.floor(this.#next() * sides);
  }

  #pick<T>(things: readonly T[]): T | undefined {
    // An empty list gives `undefined`, but uses up a draw all the same.
    return things[this.#roll(things.length)];
  }
}

function difference(
  oneName: string,
  one: readonly string[] = [],
  otherName: string,
  other: readonly string[] = [],
): string[] {
  // Order counts, so callers sort whatever has no order of its own. When the lists differ, both
  // are given in full.
  if (one.join() === other.join()) return [];
  return [`${oneName}:`, ...one, `${otherName}:`, ...other];
}
