/** Cars, their lamps and the controllers in them. */
export const carLights = {
  addController: 'Add a controller',
  addAnotherController: 'Continue to add',
  adoptFromAnotherCar:
    'The device seems to have been added to another car, are you sure to add the device back to the current car?',
  areas: 'Areas',
  bindToCar: 'Bind to car',
  // Where a controller is that can't be reached, such as "Left front door".
  placeIsSilent: (place: string) => `${place}: no answer`,
  placeIsSilentHint: 'It may have no power, or be too far away.',
  carHasNoLamps: 'This car has no lamps yet',
  carHasNoLampsHint: 'Remove it, and add its controllers anew.',
  cars: 'Cars',
  centralConsole: 'Central console',
  chassis: 'Chassis',
  // Names of lamps beside their icons, as short as they can be. "C/P": central console and passenger.
  chassisAreaShort: 'CHS',
  chooseCar: 'Which car is it in?',
  chooseCarHint: 'The lamp that flashes white is meant.',
  consoleAreaShort: 'C/P',
  consoleLamp: 'Console Lamp',
  // Compares with 1 directly instead of going through plural rules, which is enough for English: 1
  // gives "1 device", 0 gives "0 devices", 4 gives "4 devices". The number is not formatted, so
  // large counts get no separators.
  countDevices: (count: number) => (count === 1 ? '1 device' : `${count} devices`),
  deviceInOperationDoNotExit: 'Device in operation, please do not exit the page!',
  doorLamp: 'Door Lamp',
  doorAreaShort: 'DR',
  enterCarName: 'Please enter the car name',
  failedToSetupPassword: 'Failed to setup password',
  footwellAreaShort: 'FW',
  footwellLamp: 'Footwell Lamp',
  ignoreRecommendation: 'Ignore',
  interiorLightsNotSupportedChassisOnly:
    'It is not supported to add the interior lights when only the chassis light is available. After removing the chassis light, add the interior light (BRANTEL) and then add the chassis light (DORVIK).',
  // The place stands after a colon, so a name like "Left front door" keeps its capital letter and
  // needs no article: "Setting up: Left front door".
  joiningPlace: (place: string) => `Setting up: ${place}`,
  // Such as "Wheels: Flashing".
  lampDoes: ({ lamp, effect }: { lamp: string; effect: string }) => `${lamp}: ${effect}`,
  leftFrontDoor: 'Left front door',
  leftRearDoor: 'Left rear door',
  leftTurn: 'Left turn',
  lightEffect: 'Light Effect',
  lightsFlash: 'Flashing',
  lightsFlow: 'Flowing',
  lightsStay: 'Steady',
  lightsStayOff: 'Off',
  // The controller through which the phone speaks with all others of a car.
  mainController: 'Main controller',
  // The same, marked with one letter.
  masterShort: 'M',
  membersOfCar: 'Controllers',
  newCar: 'New car',
  noWelcomeLights: 'None',
  othersLoseTheirLeader:
    'It leads the other controllers there: each of them has to be added anew afterwards.',
  outageChainReaction: 'Outage chain reaction',
  // Has the same shape as placeIsTaken and placeIsSilent: place, colon, state. In a list of places
  // the names therefore stand at the start, as in "Chassis: ready", and a new state should keep
  // that order.
  placeIsReady: (place: string) => `${place}: ready`,
  // The state is a bare word that doesn't say what holds the place. A screen that knows more has
  // to add it in a text of its own.
  placeIsTaken: (place: string) => `${place}: taken`,
  // Says that it failed, but not why. placeNotJoinedHint carries the advice, so this text alone
  // leaves the user without a next step.
  placeNotJoined: (place: string) => `${place}: that didn't work`,
  placeNotJoinedHint: 'Stay beside the car and try again. Nothing is lost.',
  pleaseStayOnThisScreen: 'Please stay on this screen',
  // Opens the choice that recommendedAreaExit and recommendedAreaIgnore explain. Pass the same
  // areaName here and to recommendedAreaExit, or the two lines would speak of different areas. The
  // quotation marks are part of the text, so "Chassis" goes in without any of its own.
  recommendPrimaryControllerInArea: (areaName: string) =>
    `For optimal experience, we recommend designating the device installed in "${areaName}" as the primary controller.`,
  // The lines below it: what the two buttons "Exit" and "Ignore" do.
  recommendedAreaExit: (areaName: string) =>
    `Click the "Exit" button below to return to the device discovery page and connect the device installed in "${areaName}". (To avoid interference, please power off devices in other locations while keeping only the "${areaName}" device powered on.)`,
  recommendedAreaIgnore: 'To retain the current device as primary controller, select "Ignore"',
  // Expects the name that the user sees, not a key or an id, since it goes straight into the
  // sentence. The text of wirelessMic, for example, makes it ask for the accessory "Wireless MIC"
  // to be removed.
  removeAccessoryFirst: (accessoryName: string) =>
    `Please remove the accessory "${accessoryName}" from the device first.`,
  removeAndResetDevice: 'Remove and reset device.',
  removeController: 'Remove from the car',
  removing: 'Removing...',
  removingMasterResetsSubDevices:
    'Removing the master device will reset all sub-devices. Please proceed with caution!',
  reversing: 'Reversing',
  rightFrontDoor: 'Right front door',
  rightRearDoor: 'Right rear door',
  rightTurn: 'Right turn',
  secondaryDevicesChainReactHint:
    'Secondary devices will chain-react to turn off lights when Primary loses power.',
  selectArea: 'Select area',
  // Reads "Selected: Wheels" for the text of wheels. With nothing selected, an empty place would
  // leave a bare colon, so that case needs another text, such as selectArea.
  selectedPlace: (place: string) => `Selected: ${place}`,
  selectLampToCorrectColor: 'Select the lamp whose color you want to correct',
  signalLights: 'Lights at signals',
  signalLightsHint: 'What the lights below the car do at a signal of the car.',
  storageAreaShort: 'SG',
  storageLamp: 'Storage Lamp',
  subdeviceConfigIncompleteConfirmExit:
    'The subdevice configuration is not yet complete. Are you sure you want to exit?',
  unableToAddSubdevice: 'Unable to add the subdevice',
  unableToRemoveDevice: 'Unable to remove the device',
  welcomeLights: 'Welcome lights',
  wheelAreaShort: 'WH',
  wheels: 'Wheels',
  whereIsLamp: 'Which lamp flashes white?',
  whereIsLampHint:
    'If you are unsure about the installation area of the LED controller, observe which area in the car has LED strips displaying a fast-flashing white light effect. Please select the corresponding area in the diagram below.',
  whole: 'Whole',
  wirelessMic: 'Wireless MIC',
  wirelessMicNeedsChassis: 'Add the controller of the chassis first.',
};
