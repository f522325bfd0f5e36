/*
 * Gives the European Portuguese wording for light effects: favourites, looping through them,
 * sorting, and storing one's own colours. The entries are fixed strings without parameters.
 */
import type { effects as english } from '../../en/effects';

/**
 * The limits are part of the text: 20 favourites in two entries, 10 and 9 in upTo10FavoriteEffects
 * and upTo9FavoriteEffects, and 14 colours. A limit changed in the code won't show up here, and
 * the numbers in the key names would no longer match either.
 */
export const effects: Partial<typeof english> = {
  diyFavoritesLimit: 'Pode adicionar no máximo 20 efeitos DIY favoritos',
  favoriteEffectsLimit: 'Pode adicionar no máximo 20 efeitos favoritos',
  gradient: 'Degradé',
  gradualSnake: 'Serpente em degradé',
  howToAddFavorites: 'Escolha um efeito de que goste e toque no coração ao lado.',
  lightsHaveOwnFavorites:
    'Estas luzes têm favoritos diferentes. No ciclo, cada uma reproduz os seus.',
  longPressDragToSort: 'Prima e arraste para ordenar',
  loopAllEffects: 'Todos os efeitos em ciclo',
  loopAllFavoriteEffects: 'Todos os favoritos em ciclo',
  loopingColorEffects: 'Efeitos de cor em ciclo',
  loopingFavoriteEffects: 'Efeitos favoritos em ciclo…',
  loopingWhiteEffects: 'Efeitos de branco em ciclo',
  newYear: 'Ano Novo',
  nextEffect: 'Efeito seguinte',
  noFavoriteEffectsYet: 'Ainda não tem efeitos favoritos',
  onlyAddUpTo14DiyColors: 'Pode adicionar no máximo 14 cores próprias',
  ownColorsHint: 'Toque num espaço e escolha a cor que quer guardar nele.',
  resetColors: 'Repor cores',
  stopLoopingFavoriteEffects: 'Parar o ciclo de favoritos',
  sureToDeleteTheColor: 'Quer mesmo eliminar a cor?',
  upTo10FavoriteEffects: 'Pode adicionar no máximo 10 efeitos favoritos.',
  upTo9FavoriteEffects: 'Pode adicionar no máximo 9 efeitos favoritos.',
  myFavorite: 'Os meus favoritos',
};
