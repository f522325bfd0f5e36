import type { ControllerCore } from '../controllers/ControllerCore';

/** Has a controller begin anew with new firmware; its name and its light stay as they were. */
export function install(controller: ControllerCore, image: Uint8Array, version: number): void {
  controller.memory.firmware = image;
  controller.restart(() => {
    setVersion(controller, version);
    controller.waitsForFirmware = false;
  });
}

/** 312 is called V3.1.2. */
export function setVersion({ config }: ControllerCore, version: number): void {
  const versionName = `V${[...String(version)].join('.')}`;
  Object.assign(config, { version, versionName });
  const [main] = config.systemInfo?.mcuList ?? [];
  if (main) Object.assign(main, { versionCode: version, versionName });
}
