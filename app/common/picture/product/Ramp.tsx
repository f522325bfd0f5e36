const places = [0, 0.25, 0.5, 0.75, 1];

/** The light's colours from the top of a shape to its bottom. */
export function Ramp({ id, colourAt }: { id: string; colourAt: (place: number) => string }) {
  return (
    <linearGradient id={id} x1={0} y1={0} x2={0} y2={1}>
      {places.map((place) => (
        <stop key={place} offset={place} style={{ stopColor: colourAt(place) }} />
      ))}
    </linearGradient>
  );
}
