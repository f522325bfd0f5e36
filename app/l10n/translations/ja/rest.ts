/*
 * Japanese texts for connecting, pixel limits, storage, videos and songs, mostly functions around
 * one value.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  connectingToDevice: (deviceName) => `${deviceName} に接続中...`,
  pixelCountLabel: (count) => `${count} ピクセル`,
  totalPixelsCannotExceed: (max) => `総ピクセル数は ${max} を超えることはできません。`,
  searchingName: (name) => `${name}を検索中…`,
  applyTo: (name) => `${name} に適用`,
  wantToCover: (name) => `[${name}] を上書きしますか？`,
  exitTheName: (name) => `${name}を終了しますか？`,
  // Total comes first in Japanese: free 120 and total 512 give 512MBのうち120MB利用可能.
  storageMbAvailable: ({ free, total }) => `${total}MBのうち${free}MB利用可能`,
  frames: 'フレーム数',
  // The template adds the closing 。 itself, so detail should arrive without one.
  framesCount: ({ count, detail }) => `${count}フレーム、${detail}。`,
  mp4AviEtc: 'MP4、AVIなど',
  pngJpgEtc: 'PNG、JPGなど',
  videoDurationCannotExceed: (seconds) => `動画の長さは${seconds}秒を超えることはできません。`,
  songsInTotal: (count) => `合計 ${count} 曲`,
  linkToName: (name) => `${name}にリンク`,
};
