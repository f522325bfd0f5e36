import type { DevicePageProps } from '../../light/DevicePageProps';
import { CarHomePage } from './home/CarHomePage';
import { CarChoicePage } from './set/CarChoicePage';

/** A car or, for a controller that belongs to none yet, the way into one. */
export const CarLightsPage = ({ light }: DevicePageProps) =>
  light.target.kind === 'single' ? (
    <CarChoicePage controller={light.target.controller} />
  ) : (
    <CarHomePage light={light} />
  );
