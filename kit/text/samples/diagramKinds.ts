/** One diagram of each kind that agents draw, some wider than their place. */
export const diagramKinds = {
  flowchart: `flowchart LR
  A[Contract] --> B{Notice due?}
  B -->|yes| C[Remind]
  B -->|no| D[Wait]
  click A "https://docs.example/contract" "Opens the contract"
  subgraph Legal
    C --> E[Answer]
  end`,
  pie: `pie title Suppliers by region
  "North" : 45
  "South" : 25
  "East" : 12
  "West" : 10
  "Overseas" : 8`,
  bars: `xychart-beta
  title "Rises"
  x-axis [Jan, Feb, Mar]
  y-axis "Percent" 0 --> 10
  bar [3, 5, 8]
  line [2, 4, 7]`,
  plan: `gantt
  title Notices
  dateFormat YYYY-MM-DD
  section Halden
  Read the clause :done, a1, 2026-06-01, 5d
  Write the notice :active, a2, after a1, 7d
  section Brenner
  Compare prices :crit, b1, 2026-06-04, 9d
  Send :b2, after b1, 2d
  click b2 href "https://docs.example/send"`,
  sequence: `sequenceDiagram
  Client->>Shop: order
  Note over Shop: checks the stock
  Shop-->>Client: confirmation
  loop each day
    Shop->>Store: reserve
  end`,
  classes: `classDiagram
  Contract <|-- Framework
  Contract : +date notice
  Contract : remind()
  class Framework { +int years }`,
  states: `stateDiagram-v2
  [*] --> Open
  Open --> Answered: reply
  Answered --> [*]`,
  records: `erDiagram
  SUPPLIER ||--o{ CONTRACT : signs
  CONTRACT { string clause
    date notice }`,
  mindmap: `mindmap
  root((Prices))
    Freight
      Fuel
      Tolls
    Paper
    Storage`,
  timeline: `timeline
  title Rises
  2024 : Halden
  2025 : Brenner : Ostra
  2026 : All`,
  branches: `gitGraph
  commit
  branch prices
  commit
  checkout main
  commit
  merge prices`,
  quadrant: `quadrantChart
  title Suppliers
  x-axis Cheap --> Dear
  y-axis Slow --> Fast
  quadrant-1 Keep
  quadrant-2 Grow
  quadrant-3 Leave
  quadrant-4 Ask
  Halden: [0.3, 0.6]
  Brenner: [0.7, 0.8]`,
  journey: `journey
  title A notice
  section Read
    Find the clause: 3: Emma
    Ask legal: 1: Emma, Noah
  section Write
    Send it: 5: Emma`,
};
