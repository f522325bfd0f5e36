// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import type { BannerImage } from '../../cloud/AppInfo';
import { HomeBanner } from './HomeBanner';

// Tells React that updates here are wrapped in act, which would otherwise log warnings.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

test('pictures are shown wherever they lead, and go when others have come', async () => {
  const place = document.createElement('div');
  const root = createRoot(place);
  const shown = async (images: readonly BannerImage[]) => {
    await act(async () => root.render(<HomeBanner images={images} />));
    return [...place.querySelectorAll('img')].map(({ src }) => src);
  };
  const [summer, winter] = ['https://a.example/summer.png', 'https://a.example/winter.png'];
  // The space makes this an invalid host, on which new URL would throw while rendering. The
  // picture must appear all the same, without leading anywhere.
  const nowhere = { imageUrl: summer, target: 'https://our shop.example' };
  // One address twice gives two pictures, as pages are keyed by place and not by address.
  expect(await shown([nowhere, { imageUrl: summer }])).toEqual([summer, summer]);
  expect(await shown([{ imageUrl: winter }])).toEqual([winter]);
});
