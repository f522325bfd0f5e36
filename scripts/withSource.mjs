/** Lets a command use a TypeScript source of the project, named from its root. */
export async function withSource(path, work) {
  const { createServer } = await import('vite');
  const vite = await createServer({
    appType: 'custom',
    logLevel: 'warn',
    // Nothing is served: it only reads the TypeScript.
    server: { middlewareMode: true, ws: false },
    optimizeDeps: { noDiscovery: true, include: [] },
  });
  try {
    return await work(await vite.ssrLoadModule(path));
  } finally {
    await vite.close();
  }
}
