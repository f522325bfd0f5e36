/** Who uses the app, what it does by itself, what it is. */
export const me = {
  aboutApp: 'About',
  account: 'Account',
  dragPictureHint: 'Drag the picture to its place',
  nickname: 'Nickname',
  nicknameHint: '1 to 20 characters',
  opensLastLight: 'Opens the light of last time when the app starts',
  personalInformation: 'Personal information',
  pictureNotReadable: 'This picture can’t be opened. Try another one.',
  privacy: 'Privacy',
  privacyPolicy: 'Privacy policy',
  signInHint: 'Your account keeps your lights on every phone',
  userAgreement: 'User agreement',
};
