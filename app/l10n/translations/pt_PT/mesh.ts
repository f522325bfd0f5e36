import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Indicador a pulsar: emparelhamento em curso',
  indicatorFlashesRapidlyAbnormal:
    'Se o indicador piscar rapidamente, algo correu mal no emparelhamento',
  indicatorOffProvisioningCompleted: 'Indicador apagado: emparelhamento concluído',
  longPressProvisioningButton:
    'Mantenha premido o botão “Provisioning” para iniciar o emparelhamento',
  oneTouchProvisioningNotes:
    '1. O emparelhamento com um toque exige o firmware V2.3 ou posterior na série QMSAK e V2.4 ou posterior na série QMSBK;\n2. O emparelhamento termina sozinho após 90 segundos. Se ainda houver dispositivos próximos por emparelhar, mantenha o botão premido novamente para continuar;\n3. Durante o emparelhamento, não é possível controlar outros dispositivos. Prima o botão novamente para terminar.',
  oneTouchProvisioningZoneRemote: 'Emparelhamento com um toque e controlo por zonas',
  provisioningGuide: 'Guia de emparelhamento',
  unbind: 'Desassociar',
  notToldToLeaveMesh: (names) =>
    `Sem resposta de ${names}. Reponha a luz antes de outra pessoa a usar.`,
  remoteIsAway: 'Prima qualquer botão do comando para o ativar.',
};
