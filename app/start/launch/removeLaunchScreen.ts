/** Uncovers the app. The launch screen is part of the document, so that it shows before any code. */
export function removeLaunchScreen(): void {
  const screen = document.getElementById('launch');
  if (!screen) return;
  screen.classList.add('leaving');
  setTimeout(() => screen.remove(), 300);
}
