import { basename } from 'node:path';
import { BaseSequencer, type TestSpecification } from 'vitest/node';

/**
 * Small files, which would begin last, and yet among those that take longest: they walk through many
 * pages, or wait for a mesh. At the end, most cores would have nothing to do meanwhile.
 */
const LONG = [
  'layoutOfLights',
  'mesh',
  'meshPhones',
  'layout',
  'longTexts',
  'remote',
  'bluetooth',
  'quiet',
];
const isLong = ({ moduleId }: TestSpecification) =>
  moduleId.includes('/tests/') && LONG.includes(basename(moduleId, '.test.ts'));

export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const sorted = await super.sort(files);
    return [...sorted.filter(isLong), ...sorted.filter((file) => !isLong(file))];
  }
}
