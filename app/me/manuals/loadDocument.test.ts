/*
 * Checks that a document loaded once can still be read when the server later answers with HTML.
 */
import { expect, test } from 'vitest';
import { MemoryFiles } from '../../../tests/testPlatform';
import { loadDocument } from './loadDocument';

const URL = 'markdown://https://manuals.example/strip.md';

test('what was kept of a document is read while a web page comes in its place', async () => {
  // One store serves all three calls, since the later ones read what the first one wrote.
  const files = new MemoryFiles();
  const answering = (text: string) => {
    const answer = { status: 200, headers: {}, body: new TextEncoder().encode(text) };
    return { files, http: { request: async () => answer } };
  };
  expect(await loadDocument(URL, answering('# Strips'))).toBe('# Strips');
  const page = answering('<!DOCTYPE html><title>Not found</title>');
  expect(await loadDocument(URL, page)).toBe('# Strips');
  // Asked again to show that the HTML didn't replace the kept copy.
  expect(await loadDocument(URL, page)).toBe('# Strips');
});
