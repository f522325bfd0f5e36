/*
 * Runs a host for a virtual home with as many strips as its arguments ask for. It reports its
 * address to the parent process, answers each message with its resident memory in bytes, and ends
 * when the parent disconnects.
 */
import { startHost } from '../host/startHost';
import { tarnelStrip } from '../virtual/controllers/models';
import { VirtualHome } from '../virtual/VirtualHome';

const [, , dataFolder = '', controllers] = process.argv;
const home = await VirtualHome.open();
while (home.lan.controllers.length < Number(controllers)) await home.lan.plugIn(tarnelStrip());
const host = await startHost({
  dataFolder,
  appVersion: '1.0.0',
  surroundings: home,
  page: (_, response) => void response.end(),
  build: 'bench',
  address: '127.0.0.1',
  port: 0,
});
process.on('message', () => process.send?.(process.memoryUsage.rss()));
process.on('disconnect', () => process.exit());
// Sent last, so the handlers are in place before the parent can ask anything.
process.send?.(host.url);
