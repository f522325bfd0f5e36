import { expect, it } from 'vitest';
import type { AccountStore } from '../../cloud/AccountStore';
import { AccountStoreService } from '../../cloud/AccountStore';
import { openSignIn } from '../../cloud/account/openSignIn';
import type { SupportedAiPlatforms } from '../../cloud/aiPlatforms';
import { type CloudClient, CloudClientService } from '../../cloud/CloudClient';
import { signIn } from '../../cloud/pages';
import { NavigatorService } from '../../shell/Navigator';
import { PageStackModel } from '../../shell/pages/PageStackModel';
import { homePage } from '../../shell/pages/page';
import { services } from '../../shell/services';
import { voiceServices } from '../pages';
import { openVoiceServices } from './openVoiceServices';

it.each([
  { hasEnded: false, shown: voiceServices.path },
  { hasEnded: true, shown: signIn.path },
])(
  'a session that ends while assistants are asked for ($hasEnded) leaves $shown on top',
  async ({ hasEnded, shown }) => {
    const pages = new PageStackModel([]);
    // The page that openVoiceServices starts from; its path is compared again after the wait.
    void pages.open(homePage);
    // One platform is enough: an empty list would give a toast and no page.
    const payload: SupportedAiPlatforms = { detailedPlatforms: [{ platform: 0 }] };
    const askAsUser = async () => {
      // Another request, which has had its answer sooner.
      if (hasEnded) openSignIn(pages, { closeable: false, invalidAccount: true });
      // The request itself succeeds in both cases, so only the changed path can hold the list
      // back.
      return { code: 0, payload };
    };
    services.register(NavigatorService, () => pages);
    services.register(AccountStoreService, () => ({ signedInUid: 'ada' }) as AccountStore);
    services.register(CloudClientService, () => ({ askAsUser }) as unknown as CloudClient);
    await openVoiceServices();
    expect(pages.currentPath).toBe(shown);
  },
);
