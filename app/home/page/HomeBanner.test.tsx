// @vitest-environment happy-dom
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { HomeBanner } from './HomeBanner';

test('a picture that leads nowhere is still shown', () => {
  const imageUrl = 'https://pictures.example/summer.png';
  const images = [{ imageUrl, target: 'https://our shop.example' }];
  expect(renderToStaticMarkup(<HomeBanner images={images} />)).toContain(imageUrl);
});
