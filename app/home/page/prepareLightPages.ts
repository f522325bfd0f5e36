import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import { LightHomeService } from '../../light/lightHome';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';

/** Fetches what shows the user's lights, so that the first one they tap isn't an empty page at first. */
export async function prepareLightPages(): Promise<void> {
  const homeOf = services.get(LightHomeService);
  const stored = services.get(DeviceManagerService).stored();
  const pages = new Set(stored.map(({ model }) => homeOf(model)));
  for (const page of pages) if (page) await services.get(NavigatorService).prepare(page);
}
