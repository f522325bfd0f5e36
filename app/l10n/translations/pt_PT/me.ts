/*
 * European Portuguese texts about the account, app preferences and Alexa linking, all of them
 * fixed strings, so a reader of this table gets text without calling anything.
 */
import type { me as english } from '../../en/me';

export const me: Partial<typeof english> = {
  aboutApp: 'Acerca de',
  dragPictureHint: 'Arraste a imagem para o seu lugar',
  failedToLinkAmazonAlexa: 'Não foi possível associar a Amazon Alexa',
  linkingToAmazonAlexa: 'A associar à Amazon Alexa…',
  nickname: 'Alcunha',
  opensLastLight: 'Abre a última luz usada quando a app inicia',
  searchManuals: 'Procurar por título',
  signInHint: 'A sua conta leva as suas luzes para todos os telemóveis',
  userAgreement: 'Termos de utilização',
  yourKindOfLight: 'O seu tipo de luz',
};
