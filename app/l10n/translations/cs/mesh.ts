/*
 * Supplies the Czech wording for provisioning mesh lights with one button and for tying remote
 * control zones to lights or groups. Signals of the indicator lamp are explained one by one, and
 * the longer notes form one string with newlines between their points. The zone texts describe a
 * button as free, assigned, or tied to something that isn't among the reader's lights.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Kontrolka pulzuje: nastavování probíhá',
  indicatorFlashesRapidlyAbnormal: 'Kontrolka rychle bliká: při nastavování se něco nepovedlo',
  indicatorOffProvisioningCompleted: 'Kontrolka zhasne: nastavování je hotové',
  longPressProvisioningButton: 'Nastavování spustíte podržením tlačítka „Provisioning“',
  meshKeysLost:
    'Klíče vašich mesh světel už nelze přečíst. Vraťte kopii složky s daty aplikace, nebo světla resetujte a přidejte je znovu.',
  oneTouchProvisioningNotes:
    '1. Nastavení jedním tlačítkem vyžaduje u řady QMSAK firmware V2.3 nebo novější a u řady QMSBK firmware V2.4 nebo novější;\n2. Nastavování samo skončí po 90 sekundách. Pokud jsou v okolí ještě další zařízení, podržte tlačítko znovu;\n3. Během nastavování nelze ovládat jiná zařízení. Dalším stiskem tlačítka ho ukončíte.',
  oneTouchProvisioningZoneRemote: 'Nastavení jedním tlačítkem a dálkové ovládání zón',
  openRemoteControl: 'Otevřít ovladač',
  provisioningGuide: 'Průvodce nastavením',
  rebind: 'Přiřadit znovu',
  remoteForgetsLight: 'Vyberte ho pro ovladač znovu',
  // The verb is neuter to agree with the Czech word for light, not with the inserted name.
  remoteForgetsLightHint: (name) =>
    `${name} se znovu připojilo k síti mesh. Pokud ho dřív přepínalo tlačítko zóny, teď už ne.`,
  selectDeviceOrGroup: 'Vyberte zařízení nebo skupinu',
  stepNumber: (step) => `Krok ${step}`,
  unbind: 'Zrušit přiřazení',
  // These lights could not be reached, so the reader has to reset them by hand before somebody
  // else uses them.
  notToldToLeaveMesh: (names) =>
    `Nepodařilo se spojit: ${names}. Než světlo použije někdo jiný, resetujte ho.`,
  goodToKnow: 'Dobré vědět',
  noMeshLights: 'Ve vaší síti mesh nejsou žádná světla',
  noMeshLightsHint: 'Nejdřív nějaké přidejte a zóna ovladače ho bude přepínat.',
  zoneIsFree: 'Volná',
  // `target` is ready text; zone 3 with `zoneIsFree` gives 'Zóna 3: Volná'.
  zoneOf: ({ zone, target }) => `Zóna ${zone}: ${target}`,
  zoneTargetUnknown: 'Není mezi vašimi světly',
  zoneButtons: 'Tlačítka zón',
};
