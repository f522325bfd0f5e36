/**
 * Softens the parts of a drawing that have `url(#id)` for their filter. The styles' own `blur()` does
 * nothing inside drawings in Safari.
 */
export function Blur({ id, radius }: { id: string; radius: number }) {
  return (
    <filter
      id={id}
      filterUnits="userSpaceOnUse"
      x="-50%"
      y="-50%"
      width="200%"
      height="200%"
      colorInterpolationFilters="sRGB"
    >
      <feGaussianBlur stdDeviation={radius} />
    </filter>
  );
}
