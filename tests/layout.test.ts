/*
 * Runs the layout check over the pages in `waysAround`.
 */
import { checkLayout } from './checkLayout';
import { waysAround } from './ways';

checkLayout(waysAround);
