/** The phone's Bluetooth or network is off, or its user doesn't let the app use it. */
export type ScanObstacle = 'off' | 'refused';
