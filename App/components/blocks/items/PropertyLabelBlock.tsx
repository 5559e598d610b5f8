import {PropertyLabel} from 'App/components/items/PropertyLabel';
import {useAppSelector} from 'App/helpers/hooks/store';
import {serverUrlSelector} from 'App/store/settings';

type Definition = {value?: string};

type PropertyLabelBlockProps = {
  definitions?: {label?: Definition; discountPercent?: Definition; icon?: Definition};
  textColor?: string;
};

/** Badge of an item, such as a discount. */
export const PropertyLabelBlock = ({definitions = {}, textColor}: PropertyLabelBlockProps) => {
  const serverUrl = useAppSelector(serverUrlSelector);
  return (
    <PropertyLabel
      title={definitions.label?.value || definitions.discountPercent?.value}
      color={textColor}
      iconUrl={definitions.icon?.value}
      serverUrl={serverUrl}
    />
  );
};
