const places = [0, 0.25, 0.5, 0.75, 1];

/** The light's colors from the top of a shape to its bottom. */
export function Ramp({ id, colorAt }: { id: string; colorAt: (place: number) => string }) {
  return (
    <linearGradient id={id} x1={0} y1={0} x2={0} y2={1}>
      {places.map((place) => (
        <stop key={place} offset={place} style={{ stopColor: colorAt(place) }} />
      ))}
    </linearGradient>
  );
}
