/*
 * Gives the Portuguese wording for guiding the user through the app: the introduction, a lost
 * connection, a second window or too many phones, empty pages, and Bluetooth that is off. Titles
 * and explanations are separate entries, often paired by a key ending in Hint or Text. Functions
 * are used where a name, a list of parts or a position has to appear in the sentence.
 */
import type { guidance as english } from '../../en/guidance';

/**
 * When a title changes, its partner needs a look as well, since the explanation often relies on
 * it: hostLostHint says "Ele" for the app that hostLost names.
 */
export const guidance: Partial<typeof english> = {
  introTouchTitle: 'Luz na ponta dos dedos',
  introTouchText: 'Escolha uma cor, e o ambiente segue o seu dedo.',
  introMusicTitle: 'Efeitos que acompanham você',
  introMusicText: 'Ondas, faíscas e fogo no ritmo da sua música.',
  introHomeTitle: 'A casa toda em um só lugar',
  introHomeText: 'Fitas, painéis e luminárias: junte os iguais em um grupo e mude de uma vez.',
  hostLost: 'O app perdeu a conexão',
  hostLostHint: 'Ele se reconecta sozinho. As suas luzes continuam como estão.',
  otherWindowTookOver: 'O Corvalo foi aberto em outra janela',
  otherWindowTookOverHint: 'Em cada telefone, só uma janela por vez controla as suas luzes.',
  useHere: 'Usar aqui',
  tooManyPhones: 'O Corvalo está em uso em telefones demais',
  tooManyPhonesHint: 'Feche-o em um deles, e ele abre aqui sozinho.',
  startFailed: 'O Corvalo ainda não pode iniciar',
  startFailedHint: 'Veja se o programa dele está rodando no seu computador e tente de novo.',
  storedDataDamaged:
    'Parte do que o app tinha guardado estava danificada e se perdeu. O resto continua aqui.',
  settingNotKept:
    'Algo não pôde ser guardado e pode ser esquecido. Ainda há espaço no seu computador?',
  // The parts stand after a colon, so the caller passes them as finished text with separators. The
  // sentence goes on to promise that the rest of the app works.
  startedIncomplete: (parts) => `Estas partes não iniciaram: ${parts}. O resto do app funciona.`,
  pageCannotBeOpened: 'Não é possível abrir esta página',
  computerWithoutNetworkHint: 'Conecte primeiro à sua rede o computador em que o Corvalo funciona.',
  noNetworkHint: 'Conecte o telefone à mesma rede Wi-Fi das suas luzes.',
  nothingHereYet: 'Ainda não há nada aqui',
  nothingFound: 'Nada encontrado',
  didNotWork: 'Não funcionou. Tente de novo.',
  moveByKeyHint: 'Segure Shift e pressione uma seta para mover',
  // Nothing is added to the position, so it must already count from 1 to read naturally: position
  // 3 and count 8 give "Movido para a posição 3 de 8".
  movedTo: (place) => `Movido para a posição ${place.position} de ${place.count}`,
  couldNotLoad: 'Não foi possível carregar',
  opensInBrowserOnly: 'Esta página só abre em um navegador',
  openInBrowser: 'Abrir no navegador',
  // For a light that has just been added: it confirms that first, then explains that switching on
  // and off is possible here although the light has no page of its own.
  newLightWithoutPage: (name) =>
    `${name} foi adicionado. Ele ainda não tem uma página própria, mas você pode ligar e desligar aqui.`,
  // Same explanation without the confirmation, for a light that was there before.
  lightWithoutPage: (name) =>
    `${name} ainda não tem uma página própria, mas você pode ligar e desligar aqui.`,
  noDevicesHint: 'Ligue o seu controlador e adicione-o aqui.',
  bluetoothOff: 'O Bluetooth está desativado',
  bluetoothOffHint: 'Algumas luzes só são encontradas com ele.',
  allowAccess: 'Permitir acesso',
  allowBluetoothOfComputer:
    'Permita que o Corvalo use o Bluetooth nas configurações do computador em que ele funciona.',
  bluetoothOfComputerStaysOff:
    'Não foi possível ativar o Bluetooth. Tente nas configurações do computador em que o Corvalo funciona.',
  bluetoothStaysOff: 'Não foi possível ativar o Bluetooth. Tente nas configurações do telefone.',
  // The names come before the colon, so the rest reads the same for one light or several.
  changeNotReceived: (names) => `${names}: a sua última alteração não chegou`,
};
