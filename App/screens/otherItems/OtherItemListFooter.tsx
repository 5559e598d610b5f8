import {ButtonBar} from 'App/components/ui/buttons/ButtonBar';

/** What the buyer can do about the goods listed. */
export const OtherItemListFooter = ButtonBar;
