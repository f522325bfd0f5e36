/*
 * Opens the maker's documents in the app's web view, at addresses joined from the site in the
 * settings, a fixed path and one path for each document. Without a site, openDocument does
 * nothing.
 */
import { appLocale } from '../../l10n/appLocale';
import { NavigatorService } from '../../shell/Navigator';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { webView } from '../pages';

const PATH = '/corvalo';

/** By what they are; the maker's site has them all in one place. */
const paths = {
  // A function, so the language is read at opening and not at import.
  faq: () => `/faq/version/8/${appLocale.language === 'zh' ? 'zh' : 'default'}`,
  privacyPolicy: () => '/about/privacy',
  userAgreement: () => '/about/user-agreement',
};

/** Whether the settings name the maker's site. */
export function hasDocuments(): boolean {
  return siteAddress() !== undefined;
}

export function openDocument(document: keyof typeof paths, title: string): void {
  const site = siteAddress();
  if (site === undefined) return;
  void services.get(NavigatorService).open(webView, {
    webUrl: site + PATH + paths[document](),
    webTitle: title,
    showCloseButton: document === 'faq',
  });
}

/**
 * PATH brings its own slash, so trailing ones go; an address of slashes only counts as none.
 */
function siteAddress(): string | undefined {
  return services.get(PlatformService).settings.documentsAddress?.replace(/\/+$/, '') || undefined;
}
