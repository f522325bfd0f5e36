/** What only remote controls of the Bluetooth mesh report. */
export interface RemoteControlExtra {
  zoneSlots: ZoneSlot[];
  /** Undefined when the remote control's report was cut off. */
  provisioner: ProvisionerConfig | undefined;
}

/** The mesh address that a key of the remote control switches. */
export interface ZoneSlot {
  zone: number;
  address: number;
}

/** The mesh addresses that a remote control may give to devices which it adds by itself. */
export interface ProvisionerConfig {
  enabled: boolean;
  parameter: number;
  /** Seconds. */
  duration: number;
  lowAddress: number;
  highAddress: number;
  remaining: number;
}
