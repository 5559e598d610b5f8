import {RefreshControl as PlainRefreshControl, type RefreshControlProps} from 'react-native';
import {tellPull} from './pulls';

/** Pulling a page down to load it anew. What has come too late for the page takes its place then (`useTogether`). */
export const RefreshControl = ({onRefresh, ...props}: RefreshControlProps) => (
  <PlainRefreshControl
    {...props}
    onRefresh={() => {
      tellPull();
      onRefresh?.();
    }}
  />
);
