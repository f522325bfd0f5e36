import { page } from '../shell/pages/page';

/** What a newcomer sees first. */
export const intro = page('/intro');
