import {RefreshControl as PlainRefreshControl, type RefreshControlProps} from 'react-native';
import {tellPull} from './pulls';

/** Pulling a page down loads it anew. Parts that came too late to be shown appear then, too (`useTogether`). */
export const RefreshControl = ({onRefresh, ...props}: RefreshControlProps) => (
  <PlainRefreshControl
    {...props}
    onRefresh={() => {
      tellPull();
      onRefresh?.();
    }}
  />
);
