/*
 * Starts the app: logging first, then the handlers for the whole window, the host, the model and
 * the first render. The printer is set before the rest, so that lines from the later steps reach
 * the kept log. Rendering doesn't wait for the host or for the start of the modules, hence App has
 * to cope with a model that isn't ready.
 */
import { when } from 'mobx';
import { createRoot } from 'react-dom/client';
import { logError, setLogPrinter } from './base/log';
import { dropSecondTaps } from './common/button/dropSecondTaps';
import { onLostCode } from './common/code/lostCode';
import { markFocus } from './common/focus/markFocus';
import { placeOf } from './light/placeOf';
import { connectToHost, inBrowser } from './platform/host/connectToHost';
import { PageHistory } from './shell/pages/PageHistory';
import { keepPlace, loadAnew } from './shell/pages/placeBefore';
import { services } from './shell/services';
import './shell/theme/tokens.css';
import './shell/theme/pageThemes.css';
import './shell/theme/systemColors.css';
import { App } from './start/App';
import { AppModel } from './start/AppModel';
import { KeptLog } from './start/KeptLog';
import { modules } from './start/modules';

const log = new KeptLog();
setLogPrinter((line) => {
  log.add(line);
  if (import.meta.env.DEV) console.debug(line);
});
// Some error events carry no error object, and then the message is logged instead.
addEventListener('error', ({ error, message }) => logError('uncaught', error ?? message));
addEventListener('unhandledrejection', ({ reason }) => logError('uncaught', reason));
dropSecondTaps();
markFocus();

const host = connectToHost(inBrowser(loadAnew));
// Catches a failed host as well as a failed file. Either is logged, and the start goes on.
host.ready
  .then(({ platform }) => log.keepIn(platform.files))
  .catch((error) => logError('KeptLog', error));
const app = new AppModel(host);
onLostCode(() => app.missCode());
// Runs once, as soon as the model has its pages, since history and the kept place both need them.
when(
  () => app.pages !== undefined,
  () => {
    if (!app.pages) return;
    new PageHistory(app.pages, history).start(window);
    keepPlace(app.pages, placeOf);
    // Nobody comes there but testers, who know the address.
    if (location.pathname === '/device/debugger') {
      void import('./start/openDebugger').then(({ openDebugger }) => openDebugger());
    }
  },
);
createRoot(document.getElementById('app') as HTMLElement).render(<App model={app} />);
void app.start(modules, services);
