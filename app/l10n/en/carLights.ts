/** Cars, their lamp areas and the devices in them. */
export const carLights = {
  areas: 'Areas',
  bindToCar: 'Bind to car',
  cars: 'Cars',
  centralConsole: 'Central console',
  chassis: 'Chassis',
  // Short names stand on the picture of a car, where there is little room.
  chassisAreaShort: 'CHS',
  consoleAreaShort: 'C/P',
  consoleLamp: 'Console Lamp',
  countDevices: (count: number) => `${count} devices`,
  deviceAddedToAnotherCar:
    'The device seems to have been added to another car, are you sure to add the device back to the current car?',
  deviceInOperationDoNotExit: 'Device in operation, please do not exit the page!',
  doorAreaShort: 'DR',
  doorLamp: 'Door Lamp',
  enterCarName: 'Please enter the car name',
  failedToSetupPassword: 'Failed to setup password',
  footwellAreaShort: 'FW',
  footwellLamp: 'Footwell Lamp',
  interiorLightsNotSupportedChassisOnly:
    'It is not supported to add the interior lights when only the chassis light is available. After removing the chassis light, add the interior light (BRANTEL) and then add the chassis light (DORVIK).',
  leftFrontDoor: 'Left front door',
  leftRearDoor: 'Left rear door',
  lightEffect: 'Light Effect',
  // The main device of a pair, marked with one letter.
  masterShort: 'M',
  newCar: 'New car',
  outageChainReaction: 'Outage chain reaction',
  pleaseStayOnThisScreen: 'Please stay on this screen',
  recommendPrimaryControllerInArea: (areaName: string) =>
    `For optimal experience, we recommend designating the device installed in "${areaName}" as the primary controller.\nClick the "Exit" button below to return to the device discovery page and connect the device installed in "${areaName}". (To avoid interference, please power off devices in other locations while keeping only the "${areaName}" device powered on.)\nTo retain the current device as primary controller, select "Ignore"`,
  removeAccessoryFirst: (accessoryName: string) =>
    `Please remove the accessory "${accessoryName}" from the device first.`,
  removeAndResetDevice: 'Remove and reset device.',
  removing: 'Removing...',
  removingMasterResetsSubDevices:
    'Removing the master device will reset all sub-devices. Please proceed with caution!',
  resetDeviceFailed: 'Reset device failed!',
  resetSuccessfullyAddDeviceAgain: 'Reset successfully. Please add the device again!',
  rightFrontDoor: 'Right front door',
  rightRearDoor: 'Right rear door',
  secondaryDevicesChainReactHint:
    'Secondary devices will chain-react to turn off lights when Primary loses power.',
  selectArea: 'Select area',
  selectedName: (name: string) => `Selected: ${name}`,
  selectLampToCorrectColor: 'Select the lamp whose color you want to correct',
  storageAreaShort: 'SG',
  storageLamp: 'Storage Lamp',
  stripPixelCount: 'Pixel Count',
  subdeviceConfigIncompleteConfirmExit:
    'The subdevice configuration is not yet complete. Are you sure you want to exit?',
  unableToAddSubdevice: 'Unable to add the subdevice',
  unableToRemoveDevice: 'Unable to remove the device',
  unsureOfInstallationAreaHint:
    'If you are unsure about the installation area of the LED controller, observe which area in the car has LED strips displaying a fast-flashing white light effect. Please select the corresponding area in the diagram below.',
  wheelAreaShort: 'WH',
  whole: 'Whole',
  wirelessMic: 'Wireless MIC',
};
