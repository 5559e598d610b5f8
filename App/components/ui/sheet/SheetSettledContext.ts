import {createContext} from 'react';

/** Whether the sheet around the component has finished opening. Undefined outside sheets. */
export const SheetSettledContext = createContext<boolean | undefined>(undefined);
