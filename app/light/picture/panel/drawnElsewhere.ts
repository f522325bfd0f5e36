/** What people have drawn on another phone is called like this, in all languages. */
export const DRAWN_ELSEWHERE = 'Creative';
