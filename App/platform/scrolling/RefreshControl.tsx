import {RefreshControl as PlainRefreshControl, type RefreshControlProps} from 'react-native';
import {notifyPullToRefresh} from './pullToRefresh';

/** Pulling a page down loads it anew. Parts that came too late to be shown appear then, too (`useWaitForParts`). */
export const RefreshControl = ({onRefresh, ...props}: RefreshControlProps) => (
  <PlainRefreshControl
    {...props}
    onRefresh={() => {
      notifyPullToRefresh();
      onRefresh?.();
    }}
  />
);
