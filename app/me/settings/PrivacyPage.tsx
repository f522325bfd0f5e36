/*
 * Lists the legal documents as tiles, each of which opens its document under the title shown on
 * the tile.
 */
import { observer } from 'mobx-react-lite';
import { DocumentIcon } from '../../common/icon/icons';
import { PageFrame } from '../../common/page/PageFrame';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { openDocument } from '../../common/webView/documents';
import { messages } from '../../l10n/messages';

/**
 * Each name is the React key, the key of the title in messages and the document asked for. The
 * const assertion keeps the exact names as types, so one without a message doesn't compile.
 */
const documents = ['privacyPolicy', 'userAgreement'] as const;

/** What the maker promises, and what the user agrees to. */
export const PrivacyPage = observer(() => (
  <PageFrame title={messages.privacy}>
    <SettingsCard>
      {documents.map((document) => (
        <SettingsTile
          key={document}
          icon={DocumentIcon}
          title={messages[document]}
          onPress={() => openDocument(document, messages[document])}
        />
      ))}
    </SettingsCard>
  </PageFrame>
));
