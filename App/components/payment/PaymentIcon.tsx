import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {useAppSelector} from 'App/helpers/hooks/store';
import {serverUrlSelector} from 'App/store/settings';
import type {ComponentProps} from 'react';

type PaymentIconProps = Omit<ComponentProps<typeof CustomSvgUri>, 'uri'> & {uri: string};

/** Icon of a payment method or card. `uri` may be a path on the server. */
export const PaymentIcon = ({uri, ...picture}: PaymentIconProps) => {
  const serverUrl = useAppSelector(serverUrlSelector);
  return <CustomSvgUri {...picture} uri={uri.startsWith('/') ? `${serverUrl}${uri}` : uri} />;
};
