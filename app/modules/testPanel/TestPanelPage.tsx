/*
 * Shows the table of test rows for one light, inside the frame that can refresh it.
 */
import type { DevicePageProps } from '../../light/DevicePageProps';
import { TestFrame } from './TestFrame';
import { TestRows } from './TestRows';
import { testRows } from './testRows';

export const TestPanelPage = ({ light }: DevicePageProps) => (
  <TestFrame light={light}>
    <TestRows light={light} rows={testRows} />
  </TestFrame>
);
