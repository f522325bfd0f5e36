/**
 * As much of a text as has room, cut between characters as people see them: an emoji of several
 * people counts as eight, and an accent may follow its letter.
 */
export function cutText(text: string, longest: number): string {
  if (text.length <= longest) return text;
  let end = 0;
  for (const { index } of new Intl.Segmenter().segment(text)) {
    if (index > longest) break;
    end = index;
  }
  return text.slice(0, end);
}
