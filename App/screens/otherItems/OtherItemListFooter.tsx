import {ButtonBar} from 'App/components/ui/buttons/ButtonBar';

export const OtherItemListFooter = ButtonBar;
