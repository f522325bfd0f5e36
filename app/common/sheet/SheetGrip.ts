import { createContext, type DOMAttributes } from 'react';

/** Lets the parts at the top of a sheet be pulled down to close it. */
export const SheetGrip = createContext<DOMAttributes<HTMLElement>>({});
