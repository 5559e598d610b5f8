import {RefreshControl as PlainRefreshControl, type RefreshControlProps} from 'react-native';
import {notifyPullToRefresh} from './pullToRefresh';

/**
 * Reloads the page when the user pulls it down. This also shows parts that loaded too late to
 * appear (`useWaitForParts`).
 */
export const RefreshControl = ({onRefresh, ...props}: RefreshControlProps) => (
  <PlainRefreshControl
    {...props}
    onRefresh={() => {
      notifyPullToRefresh();
      onRefresh?.();
    }}
  />
);
