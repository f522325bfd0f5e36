import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Kontrolka pulzuje: nastavování probíhá',
  indicatorFlashesRapidlyAbnormal: 'Kontrolka rychle bliká: při nastavování se něco nepovedlo',
  indicatorOffProvisioningCompleted: 'Kontrolka zhasne: nastavování je hotové',
  longPressProvisioningButton: 'Nastavování spustíte podržením tlačítka „Provisioning“',
  oneTouchProvisioningNotes:
    '1. Nastavení jedním tlačítkem vyžaduje u řady QMSAK firmware V2.3 nebo novější a u řady QMSBK firmware V2.4 nebo novější;\n2. Nastavování samo skončí po 90 sekundách. Pokud jsou v okolí ještě další zařízení, podržte tlačítko znovu;\n3. Během nastavování nelze ovládat jiná zařízení. Dalším stiskem tlačítka ho ukončíte.',
  oneTouchProvisioningZoneRemote: 'Nastavení jedním tlačítkem a dálkové ovládání zón',
  provisioningGuide: 'Průvodce nastavením',
  rebind: 'Přiřadit znovu',
  selectDeviceOrGroup: 'Vyberte zařízení nebo skupinu',
  stepNumber: (step) => `Krok ${step}`,
  unbind: 'Zrušit přiřazení',
  notToldToLeaveMesh: (names) =>
    `Nepodařilo se spojit: ${names}. Než světlo použije někdo jiný, resetujte ho.`,
  goodToKnow: 'Dobré vědět',
  noMeshLights: 'Ve vaší síti mesh nejsou žádná světla',
  noMeshLightsHint: 'Nejdřív nějaké přidejte a jeho zóna ho bude přepínat.',
  remoteIsAway: 'Stiskněte libovolné tlačítko dálkového ovladače, aby začal naslouchat.',
  zoneIsFree: 'Volná',
  zoneOf: ({ zone, target }) => `Zóna ${zone}: ${target}`,
  zoneTargetUnknown: 'Není mezi vašimi světly',
  zoneButtons: 'Tlačítka zón',
};
