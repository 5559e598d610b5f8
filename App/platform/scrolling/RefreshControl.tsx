import {RefreshControl as PlainRefreshControl, type RefreshControlProps} from 'react-native';
import {notifyPullToRefresh} from './pullToRefresh';

/** A pull also shows the parts that loaded too late to appear (`useWaitForParts`). */
export const RefreshControl = ({onRefresh, ...props}: RefreshControlProps) => (
  <PlainRefreshControl
    {...props}
    onRefresh={() => {
      notifyPullToRefresh();
      onRefresh?.();
    }}
  />
);
