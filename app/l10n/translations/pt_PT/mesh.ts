/*
 * European Portuguese texts for pairing Mesh lights and for the remote control that switches them
 * by zone. Most are fixed strings; two are functions that insert light names. The button name
 * “Provisioning” is left in English inside the Portuguese sentence, and the one-touch notes carry
 * their own numbering and line breaks.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Indicador a pulsar: emparelhamento em curso',
  indicatorFlashesRapidlyAbnormal:
    'Se o indicador piscar rapidamente, algo correu mal no emparelhamento',
  indicatorOffProvisioningCompleted: 'Indicador apagado: emparelhamento concluído',
  longPressProvisioningButton:
    'Mantenha premido o botão “Provisioning” para iniciar o emparelhamento',
  meshKeysLost:
    'As chaves das suas luzes Mesh já não podem ser lidas. Reponha uma cópia da pasta de dados da aplicação, ou reponha as luzes e adicione-as de novo.',
  noMeshLightsHint: 'Adicione uma primeiro, e uma zona do comando poderá ligá-la.',
  oneTouchProvisioningNotes:
    '1. O emparelhamento com um toque exige o firmware V2.3 ou posterior na série QMSAK e V2.4 ou posterior na série QMSBK;\n2. O emparelhamento termina sozinho após 90 segundos. Se ainda houver dispositivos próximos por emparelhar, mantenha o botão premido novamente para continuar;\n3. Durante o emparelhamento, não é possível controlar outros dispositivos. Prima o botão novamente para terminar.',
  oneTouchProvisioningZoneRemote: 'Emparelhamento com um toque e controlo por zonas',
  openRemoteControl: 'Abrir o comando',
  provisioningGuide: 'Guia de emparelhamento',
  remoteForgetsLight: 'Escolha-a de novo para o comando',
  // The pronouns after the name are feminine because they refer to the light, "a luz", whatever
  // name is passed.
  remoteForgetsLightHint: (name) =>
    `${name} entrou de novo na rede Mesh. Se antes um botão de zona a ligava, agora já não liga.`,
  unbind: 'Desassociar',
  // Inserts names as given, without joining anything here, so separators between several lights
  // come from the value itself.
  notToldToLeaveMesh: (names) =>
    `Sem resposta de ${names}. Reponha a luz antes de outra pessoa a usar.`,
};
