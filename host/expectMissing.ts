/** For `catch`: a file that isn't there gives nothing, and whatever else is wrong with it stays a failure. */
export function expectMissing(error: NodeJS.ErrnoException): undefined {
  if (error.code !== 'ENOENT') throw error;
}
