import type {SplitInfo} from 'App/api/records/payment';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {SplitFrame} from './SplitFrame';
import {SplitParts} from './SplitParts';

export const DolyamiSplit = ({info: {parts, notice}}: {info: SplitInfo}) => {
  const isDarkMode = useIsDarkMode();
  const [background, first, later] = isDarkMode
    ? [Colors.dolyamiDark, Colors.white, Colors.dolyamiDarkLine]
    : [Colors.dolyamiGray, Colors.dolyamiFirstLine, Colors.grey24];
  return (
    <SplitFrame notice={notice} style={{backgroundColor: background}}>
      <SplitParts parts={parts} colors={[first, later]} />
    </SplitFrame>
  );
};
