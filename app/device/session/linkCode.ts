/** What only connected devices need. */
export { connectionOver } from '../link/connectionOver';
export { bindOperations } from './bindOperations';
