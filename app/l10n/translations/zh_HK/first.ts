import type { FirstTexts } from '../../en/first';

export const first: Partial<FirstTexts> = {
  deviceList: '設備列表',
};
