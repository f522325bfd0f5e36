import type { ManualEntry } from '../../cloud/manualRecords';
import { webView } from '../../common/pages';
import { isWebAddress } from '../../common/picture/NetworkPicture';
import { manual } from '../../light/pages';
import type { Navigator } from '../../shell/Navigator';

/** An entry leads to a web page, or to a manual inside the app; no other page can be opened so. */
export function openManual({ title, pageUrl }: ManualEntry, navigator: Navigator): void {
  if (isWebAddress(pageUrl)) {
    void navigator.open(webView, { webUrl: pageUrl, webTitle: title });
    return;
  }
  const [, path, query] = /^route:\/\/[^/?#]*([^?#]*)(\?[^#]*)?/.exec(pageUrl) ?? [];
  if (path !== manual.path) return;
  const model = new URLSearchParams(query).get('device_model') ?? '';
  void navigator.open(manual, { model: /^\d+$/.test(model) ? Number(model) : 0 });
}
