import {useState} from 'react';
import type {AlertRange} from '../../../routes';
import {PillMenu} from '../../kit/PillMenu';
import {ALERT_RANGES, alertRangeLabel} from '../rules/alertRanges';

const OPTIONS = ALERT_RANGES.map(range => ({id: range, label: alertRangeLabel(range)}));

type Props = {range: AlertRange; onPick: (range: AlertRange) => void};

/** Chooses the days on which the listed alerts were raised. */
export function AlertRangeMenu({range, onPick}: Props) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <PillMenu
      options={OPTIONS}
      selectedId={range}
      emptyLabel={alertRangeLabel('today')}
      isOpen={isOpen}
      onToggle={() => setIsOpen(!isOpen)}
      onPick={picked => {
        setIsOpen(false);
        onPick(picked);
      }}
    />
  );
}
