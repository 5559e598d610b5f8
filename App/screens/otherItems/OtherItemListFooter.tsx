import {ButtonBar} from 'App/components/ui/buttons/ButtonBar';

/** Buttons below the listed items. */
export const OtherItemListFooter = ButtonBar;
