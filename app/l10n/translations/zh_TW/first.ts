/*
 * Traditional Chinese texts for adding, ignoring, listing and counting selected items.
 */
import type { FirstTexts } from '../../en/first';

export const first: Partial<FirstTexts> = {
  add: '新增',
  selectedCount: (count) => `已選取（${count}）`,
  ignore: '忽略',
  deviceList: '裝置列表',
};
