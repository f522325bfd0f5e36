/*
 * Runs the layout check over the pages in `waysToLights`.
 */
import { checkLayout } from './checkLayout';
import { waysToLights } from './ways';

checkLayout(waysToLights);
