/** Pages of tarnel controllers. */
export const tarnel = {
  addedToDiyFavorites: 'Successfully added to the DIY favorites',
  canBeModifiedLaterInSettings: 'Can be modified later in settings',
  colorChannelOrder: 'Color channel order',
  columnColor: 'Column color',
  configureMusicEffectLightType:
    'Configure the light type of music effect and its corresponding parameters',
  confirmDeleteSelectedEffects: 'Are you sure you want to delete the selected effects?',
  diyFavoritesLimit: 'You can only add up to 20 DIY favorite effects',
  dotColor: 'Dot color',
  faster: 'Faster',
  favorites: 'Favorites',
  matrixMusicSetting: 'Matrix music setting',
  motor: 'Motor',
  // The wording is the same for every count, so no plural rules are needed: 0 gives "Selected (0)"
  // and 3 gives "Selected (3)". The number is written as it is, without separators for thousands.
  // A translation must show the count, too, or the test of translations fails.
  selectedCountSpaced: (count: number) => `Selected (${count})`,
  selectedEffectsDeleted: 'Successfully deleted the selected effects',
  selectPort: 'Select Port',
  setPortColorOrder: 'Please set the port color order',
  slower: 'Slower',
  speedSetting: 'Speed Setting',
  stripMusicSetting: 'Strip music setting',
};
