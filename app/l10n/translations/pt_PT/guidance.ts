/*
 * Gives the European Portuguese wording for guidance: the introduction, lost connections, a second
 * window or too many phones, and problems with storage or Bluetooth. Wording follows regional use,
 * such as "telemóvel", "definições" and "a app". Functions insert a light's name or the parts that
 * didn't start.
 */
import type { guidance as english } from '../../en/guidance';

/**
 * Gender matters when editing: "a app" is feminine here, so hostLostHint says "sozinha", while
 * tooManyPhonesHint speaks of "O Corvalo" and says "sozinho".
 */
export const guidance: Partial<typeof english> = {
  introTouchText: 'Escolha uma cor, e a sala segue o seu dedo.',
  introMusicTitle: 'Efeitos que o acompanham',
  introHomeTitle: 'A casa toda num só lugar',
  introHomeText: 'Fitas, painéis e candeeiros: junte os iguais num grupo e mude de uma vez.',
  hostLost: 'A app perdeu a ligação',
  hostLostHint: 'Reconecta-se sozinha. As suas luzes continuam como estão.',
  otherWindowTookOver: 'O Corvalo foi aberto noutra janela',
  otherWindowTookOverHint: 'Em cada telemóvel, só uma janela de cada vez controla as suas luzes.',
  tooManyPhones: 'O Corvalo está a ser usado em demasiados telemóveis',
  tooManyPhonesHint: 'Feche-o num deles, e ele abre-se aqui sozinho.',
  startFailedHint: 'Veja se o programa está a funcionar no seu computador e tente novamente.',
  storedDataDamaged:
    'Parte do que a app tinha guardado estava danificada e perdeu-se. O resto continua aqui.',
  // The parts are inserted after the colon as finished text, and the closing sentence says that
  // the rest works.
  startedIncomplete: (parts) => `Estas partes não iniciaram: ${parts}. O resto da app funciona.`,
  noNetworkHint: 'Conecte o telemóvel à mesma rede Wi-Fi das suas luzes.',
  didNotWork: 'Não funcionou. Tente novamente.',
  moveByKeyHint: 'Mantenha a tecla Shift premida e prima uma seta para mover',
  opensInBrowserOnly: 'Esta página só abre num navegador',
  // Confirms the new light before explaining that it can be switched here without a page of its
  // own.
  newLightWithoutPage: (name) =>
    `${name} foi adicionado. Ainda não tem uma página própria, mas pode ligá-lo e desligá-lo aqui.`,
  // The same explanation without the confirmation, for a light that was already added.
  lightWithoutPage: (name) =>
    `${name} ainda não tem uma página própria, mas pode ligá-lo e desligá-lo aqui.`,
  allowBluetoothOfComputer:
    'Permita que o Corvalo use o Bluetooth nas definições do computador em que funciona.',
  bluetoothOfComputerStaysOff:
    'Não foi possível ativar o Bluetooth. Tente nas definições do computador em que o Corvalo funciona.',
  bluetoothStaysOff: 'Não foi possível ativar o Bluetooth. Tente nas definições do telemóvel.',
};
